using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Dunefall.Content.Playground;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// A gold chest opens before the hero and rains its coins, in a real window of 1280×720.
public static class CoinShower
{
    const int Frames = 150;

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        using (var window = new GameWindow(1280, 720) { IsUnbound = true })
        {
            var loop = new GameLoop(window);
            Village.Enter(folder.FullName, FeatureTest.Name);
            var before = Measure(loop);
            SceneManager.Active.Find<GoldChestRV>()!.ReceiveReward();
            var shower = Measure(loop);
            Measures.Print("shower of coins, frames a second", 1000 / shower[Frames / 2], "1/s", 1000 / before[Frames / 2], 40, atLeast: true);
            Measures.Print("longest frame of it", shower[^1], "ms", before[^1], 50);
        }
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    /// Sorted milliseconds.
    static List<double> Measure(GameLoop loop)
    {
        var times = new List<double>();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            loop.RunFrame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        return times;
    }
}
