namespace Dunefall.Game.Quests.Steps;

/// <summary>A condition that can continue in another scene.</summary>
public interface IExportCondition
{
    string Export();

    /// <summary>Restores an exported state into this new condition.</summary>
    void Import(string json);
}
