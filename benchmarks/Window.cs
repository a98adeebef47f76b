using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// The home scene in a real window of 1280×720 while the hero digs: how many frames a second it gets, and its longest one.
public static class Window
{
    const int Frames = 900;

    public static void Run()
    {
        if (HasNoDisplay())
            return;
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        var watch = new Stopwatch();
        using (var window = new GameWindow(1280, 720) { IsUnbound = true })
        {
            var loop = new GameLoop(window);
            Village.Enter(folder.FullName);
            loop.RunFrame();

            var times = new List<double>();
            for (int i = 0; i < Frames + 60; i++)
            {
                var (sin, cos) = MathF.SinCos(i / 60f);
                Touches.Script.Steer(new Vector2(sin, cos));
                watch.Restart();
                loop.RunFrame();
                if (i >= 60)
                    times.Add(watch.Elapsed.TotalMilliseconds);
            }
            times.Sort();
            Measures.Print("first area drawn at 1280x720, frames a second", 1000 / times[Frames / 2], "1/s", 1000 / times[Frames * 95 / 100], 40, atLeast: true);
            Measures.Print("longest frame of these", times[^1], "ms", times[Frames / 2], 50);
        }
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    /// And says so.
    public static bool HasNoDisplay()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is not (null or ""))
            return false;
        Console.WriteLine("window: no display; run tools/with-display dotnet run -c Release --project benchmarks");
        return true;
    }
}
