using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Drawing;

/// Grass round its object: full inside the inner radius, gone outside the outer one.
public sealed class GreenRing : Component
{
    static readonly List<GreenRing> all = [];

    static GreenRing() => ProcessState.OnReset(all.Clear);

    public float innerRadius;
    public float outerRadius;

    public static IReadOnlyList<GreenRing> All => all;

    /// Metres from the nearest edge inwards; less than 0 on dry land.
    public static float DepthAt(Vector3 place)
    {
        float deepest = float.NegativeInfinity;
        foreach (var ring in all)
            if (ring.innerRadius > 0)
                deepest = MathF.Max(deepest, ring.innerRadius - Vector2.Distance(Flat(place), Flat(ring.transform.Position)));
        return deepest;
    }

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
