namespace Dunefall.Game.Expeditions.Map;

/// <summary>The destinations on the map.</summary>
public enum LocationType
{
    Home = 0,
    Loneranch = 1,
    Station = 2,

    /// <summary>Saves of older versions name this place, which was announced but never opened.</summary>
    Pinewood = 3,
}
