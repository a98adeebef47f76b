namespace Dunefall.Game.Quests.Panel;

/// <summary>Something that a step still needs. The quest panel shows it below the step's text.</summary>
public interface IRequirement
{
    /// <summary>Called when the panel shows the step.</summary>
    void OnEnable();

    /// <summary>Marks the requirement as met while the step itself still waits for something.</summary>
    void SetPreComplete();

    string Save();
    void Load(string json);
}
