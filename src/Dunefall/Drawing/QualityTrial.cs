using System.Diagnostics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Storage;
using Raylib_cs;

namespace Dunefall.Drawing;

/// <summary>Finds out whether this machine is fast enough for full quality. It draws fully lit surfaces that the player
/// never sees, and measures how long they take. The trial is spread over several frames, so that the loading bar keeps
/// moving.</summary>
sealed unsafe class QualityTrial : IDisposable
{
    /// <summary>The setting that stores the result. Only a success is stored, because a machine that failed may just
    /// have been busy: it is tried again at the next start. A setting of "Soft", written by hand, skips the
    /// trial.</summary>
    const string SettingKey = "picture";

    const int Layers = 2;

    /// <summary>The longest time in which the surfaces may be drawn. The village takes eight times as long, and the
    /// game should show 40 frames per second.</summary>
    const double MostMilliseconds = 3;

    /// <summary>Shares of the window's width and height that are drawn, one after the other. The first only makes the
    /// graphics driver ready. A machine that is too slow for a small part isn't tried with a larger one, which could
    /// take it very long.</summary>
    static readonly float[] shares = [0.1f, 0.2f, 0.5f, 1];

    readonly GpuProgram program = new("thing", "FULL");
    readonly ShadowMap shadows = new(pixels: 64);
    readonly GpuMesh mesh = new();
    int passed;
    bool hasFailed;

    /// <summary>The quality that suits this machine, or null if it isn't known yet.</summary>
    public QualityLevel? Answer { get; private set; }

    public QualityTrial()
    {
        mesh.Upload([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]);
        if (Enum.TryParse(Preferences.GetText(SettingKey), out QualityLevel known) && Enum.IsDefined(known))
            Answer = known;
    }

    public QualityLevel Finish()
    {
        while (Answer is null)
            TryNext();
        return Answer.Value;
    }

    public void TryNext()
    {
        if (GpuProgram.PrepareNext())
            return;
        double took = Milliseconds(shares[passed]);
        if (passed == 0 || took <= MostMilliseconds)
        {
            passed++;
            hasFailed = false;
        }
        else if (hasFailed)
            Answer = QualityLevel.Soft;
        else
            hasFailed = true;
        if (passed < shares.Length)
            return;
        Answer = QualityLevel.Full;
        Preferences.Set(SettingKey, nameof(QualityLevel.Full));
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
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));      // waits until everything is drawn
        double took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return took;
    }

    static Vertex Corner(int x, int y) => new(new Vector3(x, y, 0), 0x007F00, 0xFF80C0FF);
}
