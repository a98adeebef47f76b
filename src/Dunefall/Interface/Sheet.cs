using System;
using System.Numerics;
using Raylib_cs;

namespace Dunefall.Interface;

/// The one texture from which the whole interface is drawn: shapes, letters, icons. When it is full it starts anew.
/// Colours on it are multiplied by their alpha.
sealed unsafe class Sheet : IDisposable
{
    public const int Width = 4096, Height = 2048;

    /// Free pixels round each picture, so that neighbours don't bleed into it when it is drawn small.
    public const int Margin = 8;

    const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    const int MinFilter = 0x2801, MagFilter = 0x2800, LinearInNearestLevel = 0x2701, Linear = 0x2601;

    Vector2 next;
    float rowHeight;
    bool isStale;

    public uint Texture { get; private set; }

    /// Grows when all pictures were thrown away.
    public int Generation { get; private set; }

    public Sheet() => StartAnew();

    /// Takes rows of bytes, red, green, blue, alpha, from the top.
    public Patch Add(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var corner = Reserve(width, height);
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(Texture, (int)corner.X, (int)corner.Y, width, height, Format, first);
        return PatchAt(corner, width, height);
    }

    /// The upper left corner of room for a picture that somebody draws there.
    public Vector2 Reserve(int width, int height)
    {
        if (next.X + width + Margin > Width)
            next = new Vector2(Margin, next.Y + rowHeight + Margin);
        if (next.Y + height + Margin > Height)
            StartAnew();
        var corner = next;
        next.X += width + Margin;
        rowHeight = next.X == width + 2 * Margin ? height : MathF.Max(rowHeight, height);
        isStale = true;
        return corner;
    }

    public static Patch PatchAt(Vector2 corner, float width, float height)
    {
        var size = new Vector2(Width, Height);
        return new Patch(corner / size, (corner + new Vector2(width, height)) / size);
    }

    /// Makes the smaller copies after pictures were added.
    public void Refresh()
    {
        if (!isStale)
            return;
        isStale = false;
        int levels = 0;
        Rlgl.GenTextureMipmaps(Texture, Width, Height, Format, &levels);
        Rlgl.TextureParameters(Texture, MinFilter, LinearInNearestLevel);
        Rlgl.TextureParameters(Texture, MagFilter, Linear);
    }

    public void Dispose() => Rlgl.UnloadTexture(Texture);

    void StartAnew()
    {
        if (Texture != 0)
            Dispose();
        fixed (byte* empty = new byte[Width * Height * 4])
            Texture = Rlgl.LoadTexture(empty, Width, Height, Format, 1);
        next = new Vector2(Margin);
        rowHeight = 0;
        Generation++;
    }
}
