namespace Dunefall.Engine.Drawing;

/// <summary>Sand that is only scenery. It covers the whole ground except for the clearings,
/// and lies higher on the mounds.</summary>
public sealed class Dunes
{
    /// <summary>Places without sand. Neighbouring ones join smoothly.</summary>
    public List<Strip> clearings = [];

    /// <summary>Sand drifts at walls and hills in the distance, with the metres that
    /// they add to the sand's height.</summary>
    public List<(Strip place, float height)> mounds = [];

    /// <summary>Returns how many metres high the sand is at a point of the ground.</summary>
    public float HeightAt(float x, float z) => DuneShape.Height(new Vector2(x, z), clearings, mounds);
}
