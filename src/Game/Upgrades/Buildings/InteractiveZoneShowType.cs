namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>From when on the hero can use a building.</summary>
public enum InteractiveZoneShowType
{
    /// <summary>From its first level on.</summary>
    NotZeroLevel = 0,
    /// <summary>From the beginning, even before it is built.</summary>
    All = 1,
    /// <summary>The building doesn't switch its zone; something else does.</summary>
    None = 2,
}
