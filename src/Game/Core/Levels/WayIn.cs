namespace Dunefall.Game.Core.Levels;

/// <summary>How the hero enters a scene.</summary>
public enum WayIn
{
    /// <summary>The hero goes on where he stood, because the player had only opened the map.</summary>
    WhereHeStood = 0,

    /// <summary>The hero comes from far away, through the village's north gate or into the camp of a journey.</summary>
    Entrance = 1,
}
