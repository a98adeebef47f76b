using System;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// <summary>Grass round its object: full inside the inner radius, gone outside the outer one.</summary>
public sealed class GreenRing : Listed<GreenRing>
{
    public float innerRadius;
    public float outerRadius;

    /// <summary>Metres from the nearest edge inwards; less than 0 on dry land.</summary>
    public static float DepthAt(Vector3 place)
    {
        float deepest = float.NegativeInfinity;
        foreach (var ring in All)
            if (ring.innerRadius > 0)
                deepest =
                    MathF.Max(deepest, ring.innerRadius - Vector2.Distance(Flat(place), Flat(ring.transform.Position)));
        return deepest;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
