using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Benchmarks;

/// The village at the end of the story: full houses, twelve villagers, every machine at work, the tree in its fifth year.
/// First an hour of it without a window, then in a real one of 1280×720, with its feast.
static class GrownVillage
{
    const int Second = 60, Minute = 60 * Second;

    public static void Run()
    {
        InTheDark();
        if (!Window.HasNoDisplay())
            Seen();
    }

    /// The reference of the memory is what the first quarter of an hour left.
    static void InTheDark() => In(new HeadlessPlatform(), "free", loop =>
    {
        var (times, allocated, saves) = (new List<double>(), new List<long>(), new List<double>());
        long early = 0;
        for (int minute = 0; minute < 75; minute++)
        {
            Serve();
            var watch = Stopwatch.StartNew();
            for (int i = 0; i < Minute; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                Walk(i);
                loop.RunFrame();
                allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
            times.Add(watch.Elapsed.TotalMilliseconds / Minute);
            watch.Restart();
            User.GetData().SaveData();
            saves.Add(watch.Elapsed.TotalMilliseconds);
            if (minute == 15)
                early = GC.GetTotalMemory(forceFullCollection: true);
        }
        long late = GC.GetTotalMemory(forceFullCollection: true);
        times.Sort();
        allocated.Sort();
        saves.Sort();
        Measures.Print("village at its end, a frame", times[times.Count / 2], "ms", times[0], 1);
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100], "bytes", 0, 4096);
        Measures.Print("a save of it", saves[saves.Count * 95 / 100], "ms", saves[0], 8);
        Measures.Print("memory after an hour of it", late / 1048576.0, "MB", early / 1048576.0, early / 1048576.0 + 2);
    });

    static void Seen()
    {
        using var window = new GameWindow(1280, 720) { IsUnbound = true };
        In(window, "feast", loop =>
        {
            Print("village at its end", Frames(loop, 20 * Second, static i => Walk(i)));
            var feast = SceneManager.Find<Feast>()!;
            DiNodeExternal.Get<ValidatorsSequence>()!.Get<QuestStepDebug>()!.CompleteNextQuest();
            for (int i = 0; i < Minute && !feast.IsShowing; i++)
                loop.RunFrame();
            Print("its feast", Frames(loop, 30 * Second, static _ => { }));
        });
    }

    static void Print(string what, List<double> times)
    {
        double median = times[times.Count / 2];
        Measures.Print($"{what} drawn at 1280x720, frames a second", 1000 / median, "1/s", 1000 / times[times.Count * 95 / 100], 40, atLeast: true);
        Measures.Print("longest frame of these", times[^1], "ms", median, 50);
    }

    /// Sorted milliseconds.
    static List<double> Frames(GameLoop loop, int count, Action<int> act)
    {
        var times = new List<double>();
        for (int i = 0; i < count; i++)
        {
            act(i);
            long start = Stopwatch.GetTimestamp();
            loop.RunFrame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        return times;
    }

    static void In(IPlatform platform, string step, Action<GameLoop> measure)
    {
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        var loop = new GameLoop(platform);
        Launch.Begin(folder.FullName, HomeScene.Name, isDebug: true, step: step);
        do
            loop.RunFrame();
        while (!Launch.IsWorldSeen);
        measure(loop);
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    /// In circles, half a minute each.
    static void Walk(int frame)
    {
        var (sin, cos) = MathF.SinCos(frame * MathF.Tau / (30 * Second));
        Touches.Script.Steer(new Vector2(sin, cos));
    }

    /// There is enough of everything, and room for coins.
    static void Serve()
    {
        SceneManager.Find<WaterCollector>()!.AddWaterCount(60);
        Fill("Kitchen Out", Item.Soup);
        Fill("Tomato Shop In", Item.Tomato);
        foreach (string pile in (string[])["Kitchen Coins", "Water Basin Coins", "Tomato Shop Coins"])
            Pile(pile).RemoveResource(Pile(pile).GetOccupiedSlotsCount(), destroy: true);

        static void Fill(string pile, Dunefall.Game.Inventory.Items.CommonItem item) => Pile(pile).GenerateResources(item, Pile(pile).GetFreeSlotsCount());
        static ResourcesCargo Pile(string name) => SceneManager.Active.FindObject(name)!.Get<ResourcesCargo>()!;
    }
}
