using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Dunefall.Content;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// The places of the journeys in a real window, as they are first seen.
public static class Places
{
    const int Frames = 300, Before = 60;

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        foreach (string place in (string[])["Ranch", "Station", "Map"])
        {
            var folder = Directory.CreateTempSubdirectory("dunefall");
            ProcessState.Reset();
            var times = new List<double>();
            using (var window = new GameWindow(1280, 720) { IsUnbound = true })
            {
                var loop = new GameLoop(window);
                Launch.Begin(folder.FullName, place);
                var watch = new Stopwatch();
                for (int i = 0; i < Before + Frames; i++)
                {
                    watch.Restart();
                    loop.RunFrame();
                    if (i >= Before)
                        times.Add(watch.Elapsed.TotalMilliseconds);
                }
            }
            times.Sort();
            Measures.Print($"{place} drawn at 1280x720, frames a second", 1000 / times[Frames / 2], "1/s", 1000 / times[Frames * 95 / 100], 40, atLeast: true);
            ProcessState.Reset();
            folder.Delete(recursive: true);
        }
    }
}
