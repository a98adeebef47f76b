using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>The green rings of the scene and where they have grown.</summary>
sealed class Meadows
{
    const int Most = 8;

    /// <summary>Their edge has bays and tongues of so many metres.</summary>
    const float Bay = 1;

    /// <summary>Middle, inner and outer radius.</summary>
    readonly Vector4[] rings = new Vector4[Most];
    int count;

    public ReadOnlySpan<Vector4> Rings => rings.AsSpan(0, count);

    public List<Band> Changed { get; } = [];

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
            if (ring != old)
                Note(old, ring);
            rings[i] = ring;
        }
        count = now;
    }

    void Note(Vector4 old, Vector4 ring)
    {
        Vector2 before = new(old.X, old.Y);
        Vector2 middle = new(ring.X, ring.Y);
        if (before == middle)
        {
            Changed.Add(new Band(middle, MathF.Min(old.Z, ring.Z) - Bay, MathF.Max(old.W, ring.W) + Bay));
            return;
        }
        Changed.Add(new Band(before, 0, old.W + Bay));
        Changed.Add(new Band(middle, 0, ring.W + Bay));
    }
}
