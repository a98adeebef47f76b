namespace Dunefall.Game.Player.Mining;

/// What a resource counts as for quests and helpers.
public enum ResourceType
{
    Junk = 0,
    Chest = 1,
    Corn = 2,
}
