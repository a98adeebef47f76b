namespace Dunefall.Game.Upgrades.Buildings;

/// When a building can be used.
public enum InteractiveZoneShowType
{
    /// From its first level on.
    NotZeroLevel = 0,
    /// From the beginning.
    All = 1,
    /// The building leaves that to others.
    None = 2,
}
