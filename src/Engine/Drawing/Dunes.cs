using System.Collections.Generic;
using System.Numerics;

namespace Dunefall.Engine.Drawing;

/// <summary>The sand that is only scenery: it lies on the whole ground except in the clearings, and higher on the
/// mounds.</summary>
public sealed class Dunes
{
    /// <summary>Free of sand; neighbours join smoothly.</summary>
    public List<Strip> clearings = [];

    /// <summary>Drifts against walls and hills in the distance, with their extra height in metres.</summary>
    public List<(Strip place, float height)> mounds = [];

    /// <summary>Metres of sand at a point of the ground.</summary>
    public float HeightAt(float x, float z) => DuneShape.Height(new Vector2(x, z), clearings, mounds);
}
