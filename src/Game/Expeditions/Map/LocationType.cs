namespace Dunefall.Game.Expeditions.Map;

/// <summary>The destinations on the map.</summary>
public enum LocationType
{
    Home = 0,
    Loneranch = 1,
    Station = 2,
    Pinewood = 3,
}
