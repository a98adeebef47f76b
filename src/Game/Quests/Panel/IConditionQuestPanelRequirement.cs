namespace Dunefall.Game.Quests.Panel;

/// A condition that needs something first, such as what a building costs.
public interface IConditionQuestPanelRequirement
{
    IRequirement? GetRequirements();
}
