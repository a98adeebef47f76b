using System;
using System.Diagnostics;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Storage;
using Raylib_cs;

namespace Dunefall.Drawing;

/// Finds out whether this machine is fast enough for full quality: fills the window with fully lit surfaces, unseen.
static unsafe class QualityTrial
{
    /// Remembers how it ended, or what somebody has written into the settings.
    const string Key = "quality";

    const int Tries = 2, Layers = 2;

    /// Milliseconds. The village takes eight times as long, and it should have 40 pictures a second.
    const double Limit = 3;

    public static QualityLevel Choose()
    {
        bool isKnown = Enum.TryParse(Preferences.GetText(Key), out QualityLevel level) && Enum.IsDefined(level);
        if (!isKnown)
            Preferences.Set(Key, (level = Run()).ToString());
        return level;
    }

    static QualityLevel Run()
    {
        using var program = new GpuProgram("thing", "FULL");
        using var shadows = new ShadowMap(pixels: 64);
        using var mesh = new GpuMesh();
        mesh.Upload([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        program.Use();
        program.Set("toClip", Matrix4x4.Identity);
        shadows.Describe(program);
        Milliseconds(mesh, 0.1f);      // only now the card's driver is ready
        // Who fails with a quarter of the picture need not try it whole.
        var level = IsFast(mesh, 0.5f) && IsFast(mesh, 1) ? QualityLevel.Full : QualityLevel.Soft;
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return level;
    }

    static bool IsFast(GpuMesh mesh, float share)
    {
        for (int i = 0; i < Tries; i++)
            if (Milliseconds(mesh, share) <= Limit)
                return true;
        return false;
    }

    /// For that share of the window's width and height.
    static double Milliseconds(GpuMesh mesh, float share)
    {
        Rlgl.Viewport(0, 0, (int)(Raylib.GetRenderWidth() * share), (int)(Raylib.GetRenderHeight() * share));
        long start = Stopwatch.GetTimestamp();
        for (int layer = 0; layer < Layers; layer++)
            mesh.Draw(0, 6);
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));      // waits until all is drawn
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static Vertex Corner(int x, int y) => new(new Vector3(x, y, 0), 0x007F00, 0xFF80C0FF);
}
