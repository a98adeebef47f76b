namespace Dunefall.Game.Villagers.Life;

/// <summary>The stages of a villager's life, from his rescue to his daily routine.</summary>
public enum ActionType
{
    /// <summary>The villager is trapped and waits for the hero.</summary>
    NeedHelp = 0,
    FollowPlayer = 1,
    SettleInVillage = 2,
    Routine = 4,
}
