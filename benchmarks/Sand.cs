using System.Diagnostics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Player.Sand;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures what it costs to dig in the largest sand field: strokes of the brush, reading how much sand is
/// left, and rebuilding the walls of sand. The result is the cost per reading. The reference is the same game while
/// nobody digs.</summary>
public static class Sand
{
    const int Frames = 1200;
    const int Rounds = 5;

    public static void Run()
    {
        double digging = Measure(isDug: true, out int reads);
        double resting = Measure(isDug: false, out _);
        // Dug sand is read several times per second. The slowest machines must still reach 40 frames per second then.
        Measures.Print("sand: strokes, measurement and walls, each read", (digging - resting) / reads, "ms",
            resting / Frames, 1);
    }

    /// <summary>Returns the milliseconds of all frames, from the round that other programs disturbed least.</summary>
    static double Measure(bool isDug, out int reads)
    {
        double least = double.PositiveInfinity;
        reads = 0;
        for (int round = 0; round < Rounds; round++)
        {
            ProcessState.Reset();
            var loop = new GameLoop(new HeadlessPlatform());
            var plane = new SandPlane { sizeX = 28, sizeZ = 22 };
            var walls = new SceneObject("Walls") { new MeshCollider { isTwoSided = true }, new SandPlaneCollider() };
            walls.transform.LocalEulerAngles = new Vector3(90, 0, 0);
            SceneManager.Active.Add(new SceneObject("Sand") { new SandSurface(), plane, walls });
            plane.Init();
            for (int i = 0; i < 30; i++)
                loop.RunFrame();
            int changes = 0;
            plane.onRecalculate += _ => changes++;
            var watch = Stopwatch.StartNew();
            for (int i = 0; i < Frames; i++)
            {
                if (isDug)
                    Dig(plane, i / 60f * 2.6f);
                loop.RunFrame();
            }
            least = Math.Min(least, watch.Elapsed.TotalMilliseconds);
            reads = changes;
        }
        ProcessState.Reset();
        return least;
    }

    /// <summary>Digs one lane after the other.</summary>
    static void Dig(SandPlane plane, float metres)
    {
        int lane = (int)(metres / plane.sizeX);
        var brush = plane.brushMaterial;
        brush.insideRadius = 0.7f / SandPlane.MaxSize;
        brush.outsideRadius = 1.3f / SandPlane.MaxSize;
        brush.DrawPosition = new Vector2(metres % plane.sizeX, 3 + lane * 5) / SandPlane.MaxSize;
        plane.RecalculateCpuInfoOfHeightMap();
    }
}
