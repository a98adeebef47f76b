namespace Dunefall.Interface;

/// <summary>A white picture, stored as the share of each pixel that is covered, from 0 to 1.</summary>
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

    /// <summary>Grows the covered part by this many pixels in all directions. The first pass finds the nearest covered
    /// pixel in the same row; the second one also looks at the rows above and below.</summary>
    public void Fatten(float by)
    {
        int reach = (int)MathF.Ceiling(by) + 1;
        var across = new int[cover.Length];
        for (int y = 0; y < height; y++)
        {
            var row = across.AsSpan(y * width, width);
            for (int x = 0, distance = reach; x < width; x++)
                row[x] = distance = this[x, y] >= 0.5f ? 0 : Math.Min(distance + 1, reach);
            for (int x = width - 1, distance = reach; x >= 0; x--)
                row[x] = distance = Math.Min(row[x], distance + 1);
        }
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int nearest = reach * reach;
                for (int i = Math.Max(0, y - reach); i <= Math.Min(height - 1, y + reach); i++)
                    nearest = Math.Min(nearest, across[i * width + x] * across[i * width + x] + (i - y) * (i - y));
                this[x, y] = Math.Clamp(by - MathF.Sqrt(nearest) + 0.5f, 0, 1);
            }
    }
}
