using Raylib_cs;

namespace Dunefall.Drawing;

/// <summary>The window or the texture on which a picture is drawn. The graphics card knows it by its number; the window
/// has 0.</summary>
readonly record struct DrawTarget(uint Number, int Width, int Height)
{
    public static DrawTarget Window => new(0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    public void Begin()
    {
        Rlgl.EnableFramebuffer(Number);
        Rlgl.Viewport(0, 0, Width, Height);
    }
}
