namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>When a building can be used.</summary>
public enum InteractiveZoneShowType
{
    /// <summary>From its first level on.</summary>
    NotZeroLevel = 0,
    /// <summary>From the beginning.</summary>
    All = 1,
    /// <summary>The building leaves that to others.</summary>
    None = 2,
}
