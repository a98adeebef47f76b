using System;
using System.Numerics;

namespace Dunefall.Interface;

/// <summary>A picture on the sheet with copies of it, each half as large as the one before, so that it stays smooth
/// when it is drawn small.</summary>
sealed class Picture(Patch[] copies, int height)
{
    /// <summary>The copy that comes nearest to so many pixels of height on the screen.</summary>
    public Patch At(float pixels) =>
        copies[Math.Clamp((int)MathF.Round(MathF.Log2(height / pixels)), 0, copies.Length - 1)];

    /// <summary>A single point of it.</summary>
    public Picture Point(float right, float down) =>
        new([copies[0].Part(new Vector2(right, down), new Vector2(right, down))], height);
}
