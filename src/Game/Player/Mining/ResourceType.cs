namespace Dunefall.Game.Player.Mining;

/// <summary>What a resource counts as for quests and helpers.</summary>
public enum ResourceType
{
    Junk = 0,
    Chest = 1,
    Corn = 2,
}
