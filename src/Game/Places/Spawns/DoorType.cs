namespace Dunefall.Game.Places.Spawns;

/// <summary>What may close a way.</summary>
public enum DoorType
{
    None = 0,
    Gate = 10,
    GateTwoKeys = 11,
    GateThreeKeys = 12,
    FiredCart = 50,
    BreakbleObject = 100,
}
