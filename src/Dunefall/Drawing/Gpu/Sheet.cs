using System;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>A square texture to paint on. It takes its memory when it is first needed, or before, while there is
/// time.</summary>
sealed class Sheet(int side, PixelFormat format) : IDisposable
{
    uint texture;

    public uint Texture => texture != 0 ? texture : texture = Pictures.New(side, format);

    /// <summary>False when it was there already.</summary>
    public bool Prepare() => texture == 0 && Texture != 0;

    public void Dispose()
    {
        if (texture != 0)
            Rlgl.UnloadTexture(texture);
    }
}
