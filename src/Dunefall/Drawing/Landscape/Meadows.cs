using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>The green rings of the scene and where they have grown.</summary>
sealed class Meadows
{
    const int Most = 8;

    /// <summary>Middle, inner and outer radius.</summary>
    readonly Vector4[] rings = new Vector4[Most];
    int count;

    public ReadOnlySpan<Vector4> Rings => rings.AsSpan(0, count);

    public List<Area> Changed { get; } = [];

    public void Follow()
    {
        Changed.Clear();
        int now = Math.Min(GreenRing.All.Length, Most);
        for (int i = 0; i < Math.Max(now, count); i++)
        {
            var old = i < count ? rings[i] : default;
            var ring = default(Vector4);
            if (i < now)
            {
                var middle = GreenRing.All[i].transform.Position;
                ring = new Vector4(middle.X, middle.Z, GreenRing.All[i].innerRadius, GreenRing.All[i].outerRadius);
            }
            if (ring == old)
                continue;
            rings[i] = ring;
            Changed.Add(AreaOf(old).And(AreaOf(ring)));
        }
        count = now;
    }

    static Area AreaOf(Vector4 ring)
    {
        var middle = new Vector2(ring.X, ring.Y);
        return ring.W <= 0 ? Area.None : new Area(middle - new Vector2(ring.W), middle + new Vector2(ring.W));
    }
}
