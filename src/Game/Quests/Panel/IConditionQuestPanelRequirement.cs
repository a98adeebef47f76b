namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition that needs something first, such as what a building costs.</summary>
public interface IConditionQuestPanelRequirement
{
    IRequirement? GetRequirements();
}
