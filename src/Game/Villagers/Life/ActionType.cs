namespace Dunefall.Game.Villagers.Life;

/// Where a villager stands in his story.
public enum ActionType
{
    /// Trapped: he waits for the hero.
    NeedHelp = 0,
    FollowPlayer = 1,
    SettleInVillage = 2,
    Routine = 4,
}
