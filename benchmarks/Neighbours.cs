using System.Diagnostics;
using Dunefall.Engine.Running;
using Dunefall.Game.Villagers.Life;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures a frame of twelve villagers who pump, drink, work and stroll. The minute that other programs
/// disturbed least counts. The reference is the same place after they have left.</summary>
static class Neighbours
{
    const int FramesPerMinute = 3600;
    const int WarmUpMinutes = 3;
    const int Minutes = 12;

    public static void Run()
    {
        using var game = new NewGame();
        var loop = new GameLoop(new HeadlessPlatform());
        Neighbourhood.Enter(game.Folder, loop.RunFrame);
        Measure(loop, WarmUpMinutes, []);
        var allocated = new List<long>();
        double busy = Measure(loop, Minutes, allocated);
        foreach (var one in SceneManager.FindAll<VillagerMind>())
            one.sceneObject.SetActive(false);
        double empty = Measure(loop, WarmUpMinutes, []);
        allocated.Sort();
        // The villagers are always there. So they may only take a sixteenth of a frame on the slowest machines, and the
        // game must never have to pause for their garbage.
        Measures.Print("twelve villagers at their day, a frame", busy, "ms", empty, 0.1);
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100],
            "bytes", 0, 0);
    }

    /// <summary>Returns the milliseconds per frame.</summary>
    static double Measure(GameLoop loop, int minutes, List<long> allocated)
    {
        double least = double.PositiveInfinity;
        for (int minute = 0; minute < minutes; minute++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < FramesPerMinute; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                loop.RunFrame();
                allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
            least = Math.Min(least, Stopwatch.GetElapsedTime(start).TotalMilliseconds / FramesPerMinute);
        }
        return least;
    }
}
