namespace Dunefall.Game.Expeditions.Map;

/// The places on the map.
public enum LocationType
{
    Home = 0,
    Loneranch = 1,
    Station = 2,
    Pinewood = 3,
}
