using System.Runtime.CompilerServices;

namespace Dunefall.Engine.Drawing;

/// <summary>Works out the shape of sand on the ground: soft dunes with a steep,
/// rounded edge around every clearing.</summary>
public static class DuneShape
{
    /// <summary>Metres that sand can be high.</summary>
    public const float MaxHeight = 1.5f;

    /// <summary>Metres by which the edge of the sand sways to either side at most.</summary>
    public const float Waviness = 0.175f;

    /// <summary>Metres from the edge of the sand to where it has its full height.</summary>
    const float EdgeWidth = 0.8f;

    /// <summary>Returns the height of the sand at a point. <c>border</c> is the distance to the outer edge of the sand
    /// and <c>lowest</c> the height of its valleys, both in metres. A whole landscape is worked out at once, so this
    /// method is compiled for speed from its first call.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Height(
        Vector2 point,
        IReadOnlyList<Strip> clearings,
        IReadOnlyList<(Strip place, float height)> mounds,
        float border = 99,
        float lowest = 0.5f)
    {
        float away = border;
        for (int i = 0; i < clearings.Count; i++)
            away = SmoothMin(away, clearings[i].Distance(point), 0.5f);
        away += Wave(point);
        if (away <= 0)
            return 0;
        float hills = 0.7f * Noise(point * 0.24f + new Vector2(3, 9)) + 0.3f * Noise(point * 0.6f);
        float dune = lowest + (MaxHeight - lowest) * Ramp(0.15f, 0.85f, hills);
        for (int i = 0; i < mounds.Count; i++)
            dune += mounds[i].height * Ramp(0, -mounds[i].place.Radius, mounds[i].place.Distance(point));
        return MathF.Min(dune, MaxHeight) * Edge(away / EdgeWidth);
    }

    /// <summary>Returns the metres by which the edge of the sand sways at a point, so that it
    /// never looks drawn with a ruler.</summary>
    public static float Wave(Vector2 point) => (Noise(point * 1.3f + new Vector2(7, 0)) - 0.5f) * 2 * Waviness;

    /// <summary>Returns the part of its full height that sand has near its edge, from 0 at the edge to 1 inside: a
    /// steep side with a round shoulder.</summary>
    public static float Edge(float share) => MathF.Pow(Ramp(0, 1, share), 0.6f);

    /// <summary>Rises smoothly from 0 to 1 between two limits.</summary>
    static float Ramp(float from, float to, float value)
    {
        float t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float SmoothMin(float a, float b, float softness)
    {
        float share = Math.Clamp(0.5f + 0.5f * (b - a) / softness, 0, 1);
        return b * (1 - share) + a * share - softness * share * (1 - share);
    }

    /// <summary>Returns soft random hills with heights from 0 to 1, about one hill per unit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Noise(Vector2 at)
    {
        int x = (int)MathF.Floor(at.X);
        int y = (int)MathF.Floor(at.Y);
        float right = Ramp(0, 1, at.X - x);
        float up = Ramp(0, 1, at.Y - y);
        float low = Corner(x, y) * (1 - right) + Corner(x + 1, y) * right;
        float high = Corner(x, y + 1) * (1 - right) + Corner(x + 1, y + 1) * right;
        return low * (1 - up) + high * up;
    }

    static float Corner(int x, int y)
    {
        uint mixed = unchecked((uint)(x * 374761393 + y * 668265263));
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return ((mixed ^ mixed >> 16) & 0xFFFF) / 65535f;
    }
}
