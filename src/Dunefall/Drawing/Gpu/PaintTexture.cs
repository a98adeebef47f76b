using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>A square texture that the game paints on. Its memory is reserved when it is first needed, or earlier if
/// there is time.</summary>
sealed class PaintTexture(int side, PixelFormat format) : IDisposable
{
    uint texture;

    public uint Texture => texture != 0 ? texture : texture = Pictures.New(side, format);

    /// <summary>Reserves the texture's memory. Returns false if that has already been done.</summary>
    public bool Prepare() => texture == 0 && Texture != 0;

    public void Dispose()
    {
        if (texture != 0)
            Rlgl.UnloadTexture(texture);
    }
}
