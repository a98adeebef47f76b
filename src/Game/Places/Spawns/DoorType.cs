namespace Dunefall.Game.Places.Spawns;

/// <summary>The obstacles that can close a gap on a journey.</summary>
public enum DoorType
{
    None = 0,
    Gate = 10,
    GateTwoKeys = 11,
    GateThreeKeys = 12,
    FiredCart = 50,
    BreakbleObject = 100,
}
