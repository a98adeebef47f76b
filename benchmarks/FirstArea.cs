using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// The home scene without a window, the hero walking in circles: how much faster than real time it runs, in the circle
/// that was disturbed least by other programs.
public static class FirstArea
{
    const int FramesInCircle = 565, WarmUp = 4, Circles = 30;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        Village.Enter(folder.FullName);
        for (int i = 0; i < WarmUp; i++)
            Circle(loop);
        double least = double.PositiveInfinity;
        // Now and then the game saves, which allocates and is measured by itself.
        long allocated = long.MaxValue;
        for (int i = 0; i < Circles; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            least = Math.Min(least, Circle(loop));
            allocated = Math.Min(allocated, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Measures.Print("first area headless, times real time", FramesInCircle / 60.0 / least, "x", 1, 200, atLeast: true);
        Measures.Print("allocated in a frame of walking", (double)allocated / FramesInCircle, "bytes", 0, 0);
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    /// Returns the seconds it took.
    static double Circle(GameLoop loop)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < FramesInCircle; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / FramesInCircle);
            Touches.Script.Steer(new Vector2(sin, cos));
            loop.RunFrame();
        }
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
