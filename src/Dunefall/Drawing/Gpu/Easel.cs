using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>Lets the graphics card paint on textures instead of the window.</summary>
sealed unsafe class Easel(bool isSoftware) : IDisposable
{
    readonly uint frame = Rlgl.LoadFramebuffer();
    readonly GpuMesh square = Square();

    /// <summary>Chooses the square part of a texture that everything is painted on from now on. Its corner and its side
    /// are in pixels.</summary>
    public void Begin(uint texture, int x, int y, int side)
    {
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(x, y, side, side);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableColorBlend();
    }

    /// <summary>Runs the current shader for every pixel of the chosen part.</summary>
    public void Fill() => square.Draw(0, 6);

    /// <summary>Waits until the texture is painted, if there is no real graphics card. Drivers that draw with the
    /// processor otherwise get stuck on a second texture that is begun too early: they wait for it again in every later
    /// frame that shows it.</summary>
    public void Finish()
    {
        if (isSoftware)
            Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(frame);
        square.Dispose();
    }

    static GpuMesh Square()
    {
        var square = new GpuMesh();
        square.Upload(
            [new(Vector3.Zero, 0, 0), new(Vector3.UnitX, 0, 0), new(new Vector3(1, 0, 1), 0, 0),
                new(Vector3.UnitZ, 0, 0)],
            [0, 1, 2, 0, 2, 3]);
        return square;
    }
}
