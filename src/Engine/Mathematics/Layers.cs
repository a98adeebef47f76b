namespace Dunefall.Engine.Mathematics;

/// <summary>Kinds of objects that casts, overlaps and cameras can tell apart. Each object
/// is on one layer, from 0 to 31.</summary>
public static class Layers
{
    public const int Default = 0;
    /// <summary>Ground that characters stand on.</summary>
    public const int Floor = 1;
    public const int Wall = 2;
    public const int Player = 3;
    public const int Villager = 4;
    /// <summary>Resources that block the way.</summary>
    public const int Item = 5;
    public const int Sand = 6;
    public const int Pickup = 7;
    public const int Building = 8;
    /// <summary>Areas that notice what enters them but don't block the way.</summary>
    public const int Trigger = 9;
    public const int Water = 10;
    public const int UI = 11;
    public const int WorldUI = 12;
    /// <summary>Places where the hero pays for buildings and upgrades.</summary>
    public const int UpgradePanel = 13;
    /// <summary>Piles that take resources from the hero or give them to him.</summary>
    public const int Cargo = 14;
    /// <summary>Corner marks on the ground around a place where the hero can do something.</summary>
    public const int ZoneMarker = 15;
    /// <summary>Walls of a building that is just going up.</summary>
    public const int RisingWall = 19;
}
