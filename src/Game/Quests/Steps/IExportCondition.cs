namespace Dunefall.Game.Quests.Steps;

/// A condition that can be taken along to another scene.
public interface IExportCondition
{
    string Export();

    /// Into a new one.
    void Import(string json);
}
