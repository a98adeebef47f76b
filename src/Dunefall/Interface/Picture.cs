namespace Dunefall.Interface;

/// <summary>A picture in the atlas, with smaller copies of itself. Each copy is half as large as the one before, so
/// that the picture also looks smooth when it is drawn small.</summary>
sealed class Picture(Patch[] copies, int height)
{
    /// <summary>Returns the copy whose height is closest to this many pixels of the screen.</summary>
    public Patch At(float pixels) =>
        copies[Math.Clamp((int)MathF.Round(MathF.Log2(height / pixels)), 0, copies.Length - 1)];

    /// <summary>Returns a single point of the picture. Its place is given as shares of the picture's width and
    /// height.</summary>
    public Picture Point(float right, float down) =>
        new([copies[0].Part(new Vector2(right, down), new Vector2(right, down))], height);
}
