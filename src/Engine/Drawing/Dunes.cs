using System.Collections.Generic;
using System.Numerics;

namespace Dunefall.Engine.Drawing;

/// The sand that is only scenery: it lies on the whole ground except in the clearings, and higher on the mounds.
public sealed class Dunes
{
    /// Free of sand; neighbours join smoothly.
    public List<Strip> clearings = [];

    /// Drifts against walls and hills in the distance, with their extra height in metres.
    public List<(Strip place, float height)> mounds = [];

    /// Metres of sand at a point of the ground.
    public float HeightAt(float x, float z) => DuneShape.Height(new Vector2(x, z), clearings, mounds);
}
