using System;
using System.Diagnostics;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Storage;
using Raylib_cs;

namespace Dunefall.Drawing;

/// <summary>Finds out whether this machine is fast enough for full quality: fills the window with fully lit surfaces,
/// unseen. It takes a few frames, so that nothing halts meanwhile.</summary>
sealed unsafe class QualityTrial : IDisposable
{
    /// <summary>Remembers who was fast enough. Whoever was not may have been busy, and is tried again the next time,
    /// unless somebody has written "Soft" into the settings.</summary>
    const string Key = "picture";

    const int Layers = 2;

    /// <summary>Milliseconds. The village takes eight times as long, and it should have 40 pictures a second.</summary>
    const double Limit = 3;

    /// <summary>Of the window's width and height. The first one only makes the card's driver ready. Who fails with a
    /// small part of the picture need not try more: the slowest machines would halt for it.</summary>
    static readonly float[] shares = [0.1f, 0.2f, 0.5f, 1];

    readonly GpuProgram program = new("thing", "FULL");
    readonly ShadowMap shadows = new(pixels: 64);
    readonly GpuMesh mesh = new();
    int passed;
    bool hasFailed;

    /// <summary>Null until it is known.</summary>
    public QualityLevel? Answer { get; private set; }

    public QualityTrial()
    {
        mesh.Upload([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]);
        if (Enum.TryParse(Preferences.GetText(Key), out QualityLevel known) && Enum.IsDefined(known))
            Answer = known;
    }

    public QualityLevel Finish()
    {
        while (Answer is null)
            GoOn();
        return Answer.Value;
    }

    public void GoOn()
    {
        if (GpuProgram.PrepareNext())
            return;
        double took = Milliseconds(shares[passed]);
        if (passed == 0 || took <= Limit)
        {
            passed = passed + 1;
            hasFailed = false;
        }
        else if (hasFailed)
            Answer = QualityLevel.Soft;
        else
            hasFailed = true;
        if (passed < shares.Length)
            return;
        Answer = QualityLevel.Full;
        Preferences.Set(Key, nameof(QualityLevel.Full));
    }

    public void Dispose()
    {
        program.Dispose();
        shadows.Dispose();
        mesh.Dispose();
    }

    double Milliseconds(float share)
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        program.Use();
        program.Set("toClip", Matrix4x4.Identity);
        shadows.Describe(program);
        Rlgl.Viewport(0, 0, (int)(Raylib.GetRenderWidth() * share), (int)(Raylib.GetRenderHeight() * share));
        long start = Stopwatch.GetTimestamp();
        for (int layer = 0; layer < Layers; layer++)
            mesh.Draw(0, 6);
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));      // waits until all is drawn
        double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return took;
    }

    static Vertex Corner(int x, int y) => new(new Vector3(x, y, 0), 0x007F00, 0xFF80C0FF);
}
