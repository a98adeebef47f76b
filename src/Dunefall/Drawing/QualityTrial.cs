using System.Diagnostics;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Raylib_cs;

namespace Dunefall.Drawing;

/// Finds out whether this machine is fast enough for full quality: fills the window with fully lit surfaces, unseen.
static unsafe class QualityTrial
{
    const int Frames = 5, Layers = 2;

    /// Milliseconds. The village takes eight times as long, and it should have 40 pictures a second.
    const double Limit = 3;

    public static QualityLevel Run()
    {
        using var program = new GpuProgram("thing", "FULL");
        using var shadows = new ShadowMap();
        using var mesh = new GpuMesh();
        mesh.Upload([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        program.Use();
        program.Set("toClip", Matrix4x4.Identity);
        shadows.Describe(program);
        for (int frame = 0; frame < Frames; frame++)
        {
            var watch = Stopwatch.StartNew();
            for (int layer = 0; layer < Layers; layer++)
                mesh.Draw(0, 6);
            Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));      // waits until all is drawn
            if (watch.Elapsed.TotalMilliseconds <= Limit)
                return QualityLevel.Full;
        }
        return QualityLevel.Soft;
    }

    static Vertex Corner(int x, int y) => new(new Vector3(x, y, 0), 0x007F00, 0xFF80C0FF);
}
