namespace Dunefall.Interface;

/// <summary>A sharp disc, a soft disc and a ring. Cut into nine parts and stretched, they form all rounded panels,
/// shadows and frames of the interface.</summary>
sealed class BasicShapes
{
    const int SidePixels = 256;

    /// <summary>Width of the ring, as a share of its radius.</summary>
    const float RingWidth = 0.16f;

    public Picture Disc { get; }
    public Picture SoftDisc { get; }
    public Picture Ring { get; }

    /// <summary>A single white point, from which plain rectangles are drawn.</summary>
    public Picture White { get; }

    public BasicShapes(PictureAtlas atlas)
    {
        Disc = Draw(atlas, static distance => (1 - distance) * SidePixels / 2);
        SoftDisc = Draw(atlas, static distance => MathF.Pow(Math.Clamp((1 - distance) / 0.9f, 0, 1), 1.4f));
        Ring = Draw(atlas, static distance => MathF.Min(1 - distance, distance - (1 - RingWidth)) * SidePixels / 2);
        White = Disc.Point(0.5f, 0.5f);
    }

    static Picture Draw(PictureAtlas atlas, Func<float, float> cover)
    {
        var stencil = new Stencil(SidePixels, SidePixels);
        for (int y = 0; y < SidePixels; y++)
            for (int x = 0; x < SidePixels; x++)
                stencil[x, y] = cover(new Vector2(x + 0.5f - SidePixels / 2, y + 0.5f - SidePixels / 2)
                    .Length() / (SidePixels / 2));
        return atlas.Add(stencil.ToPixels(), SidePixels, SidePixels);
    }
}
