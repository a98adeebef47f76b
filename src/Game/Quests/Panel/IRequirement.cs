namespace Dunefall.Game.Quests.Panel;

/// <summary>Something that a step still needs, shown below its text.</summary>
public interface IRequirement
{
    /// <summary>Its step is on the panel.</summary>
    void OnEnable();

    /// <summary>Reached already, although the step still has something to wait for.</summary>
    void SetPreComplete();

    string Save();
    void Load(string json);
}
