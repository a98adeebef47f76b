namespace Dunefall.Game.Quests.Steps;

/// <summary>A condition that can be taken along to another scene.</summary>
public interface IExportCondition
{
    string Export();

    /// <summary>Into a new one.</summary>
    void Import(string json);
}
