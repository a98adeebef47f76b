namespace Dunefall.Game.Player.Mining;

/// <summary>Types of resources that quests and helpers tell apart.</summary>
public enum ResourceType
{
    Junk = 0,
    Chest = 1,
    Corn = 2,
}
