using Dunefall.Drawing.Gpu;
using Raylib_cs;

namespace Dunefall.Interface;

/// <summary>One texture of the atlas. Its pictures stand in rows, like books on shelves.</summary>
sealed unsafe class Page(int width, int height) : IDisposable
{
    /// <summary>Heights of shelves are multiples of this, so that pictures of similar height share one.</summary>
    const int ShelfStepPixels = 16;

    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;

    readonly uint texture = New(width, height);

    /// <summary>The place of the next picture on the shelf of each height.</summary>
    readonly Dictionary<int, (int x, int y)> shelves = [];
    int filled;

    /// <summary>Reserves room for a picture and returns its upper left corner. Returns null if the page is
    /// full.</summary>
    public (int x, int y)? Reserve(int wide, int high)
    {
        int shelf = (high + ShelfStepPixels - 1) / ShelfStepPixels * ShelfStepPixels;
        if (!shelves.TryGetValue(shelf, out var next) || next.x + wide > width)
        {
            if (filled + shelf > height)
                return null;
            next = (0, BeginShelf(shelf));
        }
        shelves[shelf] = (next.x + wide, next.y);
        return next;
    }

    public Patch Put(ReadOnlySpan<byte> pixels, int x, int y, int wide, int high, Vector2 shown)
    {
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(texture, x, y, wide, high, Format, first);
        Vector2 corner = new(x, y);
        Vector2 size = new(width, height);
        return new Patch(texture, corner / size, (corner + shown) / size);
    }

    public void Dispose() => Rlgl.UnloadTexture(texture);

    /// <summary>Begins a shelf and returns its upper edge. The shelf is cleared, because a new texture can contain
    /// anything.</summary>
    int BeginShelf(int high)
    {
        void* nothing = Raylib.MemAlloc((uint)(width * high * 4));
        Rlgl.UpdateTexture(texture, 0, filled, width, high, Format, nothing);
        Raylib.MemFree(nothing);
        filled += high;
        return filled - high;
    }

    static uint New(int width, int height)
    {
        uint texture = Rlgl.LoadTexture(null, width, height, Format, 1);
        Pictures.Smooth(texture);
        return texture;
    }
}
