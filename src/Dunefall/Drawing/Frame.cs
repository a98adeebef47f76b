using Raylib_cs;

namespace Dunefall.Drawing;

/// <summary>Where a picture is drawn: on the window, or on a texture of its own.</summary>
readonly record struct Frame(uint Number, int Width, int Height)
{
    public static Frame Window => new(0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    public void Begin()
    {
        Rlgl.EnableFramebuffer(Number);
        Rlgl.Viewport(0, 0, Width, Height);
    }
}
