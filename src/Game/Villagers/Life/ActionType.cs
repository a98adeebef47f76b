namespace Dunefall.Game.Villagers.Life;

/// <summary>Where a villager stands in his story.</summary>
public enum ActionType
{
    /// <summary>Trapped: he waits for the hero.</summary>
    NeedHelp = 0,
    FollowPlayer = 1,
    SettleInVillage = 2,
    Routine = 4,
}
