namespace Dunefall.Game.Core.Levels;

/// <summary>How whoever travels comes into a place.</summary>
public enum WayIn
{
    /// <summary>He had only turned his back on it, and goes on where he stood.</summary>
    WhereHeStood = 0,

    /// <summary>He comes from far away: the village's north gate, a journey's camp.</summary>
    Entrance = 1,
}
