using System;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Dunefall.Content;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// The home scene without a window, the hero walking in circles: how much faster than real time it runs.
public static class FirstArea
{
    const int Seconds = 120;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        var loop = new GameLoop(new HeadlessPlatform());
        Launch.Begin(folder.FullName);
        Play(loop, 5);
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        Play(loop, Seconds);
        double passed = watch.Elapsed.TotalSeconds;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Measures.Print("first area headless, times real time", Seconds / passed, "x", 1, 200, atLeast: true);
        Measures.Print("allocated in a frame of walking", allocated / (Seconds * 60), "bytes", 0, 0);
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    static void Play(GameLoop loop, int seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 90f);
            Touches.Script.Steer(new Vector2(sin, cos));
            loop.RunFrame();
        }
        Touches.Script.Steer(Vector2.Zero);
    }
}
