namespace Dunefall.Engine.Mathematics;

/// <summary>What kinds of things there are for casts, overlaps and cameras. An object is on one layer, from 0 to
/// 31.</summary>
public static class Layers
{
    public const int Default = 0;
    /// <summary>What characters stand on.</summary>
    public const int Floor = 1;
    public const int Wall = 2;
    public const int Player = 3;
    public const int Villager = 4;
    /// <summary>Resources that stand in the way.</summary>
    public const int Item = 5;
    public const int Sand = 6;
    public const int Pickup = 7;
    public const int Building = 8;
    /// <summary>Areas that only notice who enters.</summary>
    public const int Trigger = 9;
    public const int Water = 10;
    public const int UI = 11;
    public const int WorldUI = 12;
    /// <summary>Where the hero pays.</summary>
    public const int UpgradePanel = 13;
    /// <summary>Piles that take from the hero and give to him.</summary>
    public const int Cargo = 14;
    /// <summary>Corners on the ground that show where something can be done.</summary>
    public const int ZoneMarker = 15;
    /// <summary>Walls of a building on their way up.</summary>
    public const int RisingWall = 19;
}
