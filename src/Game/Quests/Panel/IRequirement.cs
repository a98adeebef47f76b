namespace Dunefall.Game.Quests.Panel;

/// Something that a step still needs, shown below its text.
public interface IRequirement
{
    /// Its step is on the panel.
    void OnEnable();

    /// Reached already, although the step still has something to wait for.
    void SetPreComplete();

    string Save();
    void Load(string json);
}
