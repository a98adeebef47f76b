namespace Dunefall.Engine.Mathematics;

/// What kinds of things there are for casts, overlaps and cameras. An object is on one layer, from 0 to 31.
public static class Layers
{
    public const int Default = 0;
    /// What characters stand on.
    public const int Floor = 1;
    public const int Wall = 2;
    public const int Player = 3;
    public const int Villager = 4;
    /// Resources that stand in the way.
    public const int Item = 5;
    public const int Sand = 6;
    public const int Pickup = 7;
    public const int Building = 8;
    /// Areas that only notice who enters.
    public const int Trigger = 9;
    public const int Water = 10;
    public const int UI = 11;
    public const int WorldUI = 12;
    /// Where the hero pays.
    public const int UpgradePanel = 13;
    /// Piles that take from the hero and give to him.
    public const int Cargo = 14;
    /// Corners on the ground that show where something can be done.
    public const int ZoneMarker = 15;
    /// Walls of a building on their way up.
    public const int RisingWall = 19;
}
