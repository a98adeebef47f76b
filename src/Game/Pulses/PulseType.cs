namespace Dunefall.Game.Pulses;

/// <summary>The kinds of work for which the device vibrates. Each has its own pace in the
/// <see cref="PulseConfig"/>.</summary>
public enum PulseType
{
    Default = 0,
    DiggingSand = 1,
    DropResources = 2,
    PickupResources = 4,
    PourTree = 8,
    PourFire = 16,
    WeldWireMesh = 32,
}
