using System;
using System.Numerics;
using Raylib_cs;

namespace Dunefall.Drawing.Gpu;

/// <summary>Holds a texture while something is painted on it.</summary>
sealed unsafe class Easel(bool isSoftware) : IDisposable
{
    readonly uint frame = Rlgl.LoadFramebuffer();
    readonly GpuMesh square = Square();

    /// <summary>What is drawn from now on goes to that part of the texture.</summary>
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

    /// <summary>Runs the program over the whole part.</summary>
    public void Fill() => square.Draw(0, 6);

    /// <summary>Waits until the texture is painted. Software drivers, once they have two paintings at work, wait for
    /// the second one's texture in every later frame that shows it.</summary>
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
