namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition that needs something first, such as the price of a building.</summary>
public interface IConditionQuestPanelRequirement
{
    IRequirement? GetRequirements();
}
