using Dunefall.Engine.Interface;

namespace Dunefall.Interface;

/// <summary>Stores all pictures from which the interface is drawn, such as shapes, letters and icons, on a few large
/// textures. Their colours are already multiplied by their alpha.</summary>
sealed class PictureAtlas : IDisposable
{
    /// <summary>Size of a texture in windows of usual size. Creating a larger one would make the game
    /// stutter.</summary>
    const int PageWidthPixels = 1024;
    const int PageHeightPixels = 1024;

    /// <summary>Free pixels around each picture, so that its neighbours don't show at its edges.</summary>
    const int MarginPixels = 2;

    /// <summary>Sizes in which each picture is stored. Each is half as large as the one before.</summary>
    const int SizesPerPicture = 4;

    readonly List<Page> pages = [];

    /// <summary>How many times larger than usual the pictures are drawn: 1, or 2 in large windows.</summary>
    public int Detail { get; private set; }

    static int WantedDetail => Canvas.PixelsPerUnit > 1 ? 2 : 1;

    /// <summary>Removes all pictures if the window now needs them in another size. Returns true if it did.</summary>
    public bool Refresh()
    {
        if (Detail == WantedDetail)
            return false;
        Detail = WantedDetail;
        Dispose();
        return true;
    }

    /// <summary>Stores a picture, with smaller copies in a column beside it. The bytes are red, green, blue and alpha
    /// of each pixel, row by row from the top.</summary>
    public Picture Add(ReadOnlySpan<byte> pixels, int wide, int high)
    {
        var (page, x, y) = Reserve(wide + (wide + 1) / 2 + 2 * MarginPixels, high + SizesPerPicture * MarginPixels);
        var copies = new Patch[SizesPerPicture];
        var picture = new Picture(copies, high);
        var size = new Vector2(wide, high);
        for (int i = 0; i < SizesPerPicture; i++)
        {
            copies[i] = page.Put(pixels, x, y, wide, high, shown: size / (1 << i));
            if (i == 0)
                x += wide + MarginPixels;
            else
                y += high + MarginPixels;
            pixels = Halve(pixels, wide, high);
            wide = (wide + 1) / 2;
            high = (high + 1) / 2;
        }
        return picture;
    }

    /// <summary>Returns a picture of half the size. Each of its pixels is the mean of four, and pixels beyond the
    /// border count as empty.</summary>
    public static byte[] Halve(ReadOnlySpan<byte> pixels, int wide, int high)
    {
        int halfWide = (wide + 1) / 2;
        var sums = new int[halfWide * ((high + 1) / 2) * 4];
        for (int y = 0; y < high; y++)
            for (int x = 0; x < wide; x++)
                for (int channel = 0; channel < 4; channel++)
                    sums[(y / 2 * halfWide + x / 2) * 4 + channel] += pixels[(y * wide + x) * 4 + channel];
        return Array.ConvertAll(sums, static sum => (byte)((sum + 2) / 4));
    }

    public void Dispose()
    {
        foreach (var page in pages)
            page.Dispose();
        pages.Clear();
    }

    (Page page, int x, int y) Reserve(int wide, int high)
    {
        foreach (var page in pages)
            if (page.Reserve(wide, high) is var (x, y))
                return (page, x, y);
        pages.Add(new Page(PageWidthPixels * Detail, PageHeightPixels * Detail));
        var (left, top) = pages[^1].Reserve(wide, high)!.Value;
        return (pages[^1], left, top);
    }
}
