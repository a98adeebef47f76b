using Dunefall.Engine.Drawing;

namespace Dunefall.Drawing.Landscape;

/// <summary>Keeps track of the scene's green rings and of where they have grown.</summary>
sealed class Meadows
{
    const int MostRings = 8;

    /// <summary>The edge of a meadow is wavy, and leaves its circle by this much.</summary>
    const float WaveMetres = 1;

    /// <summary>The middle of each ring, then its inner and outer radius, all in metres.</summary>
    readonly Vector4[] rings = new Vector4[MostRings];
    int count;

    public ReadOnlySpan<Vector4> Rings => rings.AsSpan(0, count);

    public List<Band> Changed { get; } = [];

    public void Follow()
    {
        Changed.Clear();
        int now = Math.Min(GreenRing.All.Length, MostRings);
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
            Changed.Add(new Band(middle, MathF.Min(old.Z, ring.Z) - WaveMetres, MathF.Max(old.W, ring.W) + WaveMetres));
            return;
        }
        Changed.Add(new Band(before, 0, old.W + WaveMetres));
        Changed.Add(new Band(middle, 0, ring.W + WaveMetres));
    }
}
