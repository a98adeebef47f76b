using System;

namespace Dunefall.Interface;

/// How far each pixel of a white picture is covered, from 0 to 1.
sealed class Stencil(int width, int height)
{
    readonly float[] cover = new float[width * height];

    public int Width => width;
    public int Height => height;

    public float this[int x, int y]
    {
        get => cover[y * width + x];
        set => cover[y * width + x] = value;
    }

    public byte[] ToPixels()
    {
        var pixels = new byte[cover.Length * 4];
        for (int i = 0; i < cover.Length; i++)
            pixels.AsSpan(4 * i, 4).Fill((byte)(Math.Clamp(cover[i], 0, 1) * 255 + 0.5f));
        return pixels;
    }

    /// Grows the covered part by that many pixels on all sides. The squared distance to the nearest covered pixel
    /// is found along rows first and then along columns.
    public void Fatten(float by)
    {
        int reach = (int)MathF.Ceiling(by) + 1;
        float far = reach * reach;
        var across = new float[cover.Length];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                float nearest = far;
                for (int i = Math.Max(0, x - reach); i <= Math.Min(width - 1, x + reach); i++)
                    if (cover[y * width + i] >= 0.5f)
                        nearest = MathF.Min(nearest, (i - x) * (i - x));
                across[y * width + x] = nearest;
            }
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
            {
                float nearest = far;
                for (int i = Math.Max(0, y - reach); i <= Math.Min(height - 1, y + reach); i++)
                    nearest = MathF.Min(nearest, across[i * width + x] + (i - y) * (i - y));
                cover[y * width + x] = Math.Clamp(by - MathF.Sqrt(nearest) + 0.5f, 0, 1);
            }
    }
}
