using System;
using System.Collections.Generic;
using System.Diagnostics;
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
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>The village at the end of the story: full houses, twelve villagers, every machine at work, the tree in its
/// fifth year. First an hour of it without a window, then in a real one of 1280×720, with its feast.</summary>
static class GrownVillage
{
    const int Second = 60;
    const int Minute = 60 * Second;
    const int Minutes = 75;

    public static void Run()
    {
        InTheDark();
        if (!Window.HasNoDisplay())
            Seen();
    }

    /// <summary>The reference of the memory is what the first quarter of an hour left.</summary>
    static void InTheDark() => In(new HeadlessPlatform(), "free", loop =>
    {
        // The lists have their full size from the beginning: they are no memory of the village.
        var times = new List<double>(Minutes);
        var allocated = new List<long>(Minutes * Minute);
        var saves = new List<double>(Minutes);
        long early = 0;
        for (int minute = 0; minute < Minutes; minute++)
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
        // The slowest machines then have 20 ms left for the picture, which is enough for 40 a second.
        Measures.Print("village at its end, a frame", times[times.Count / 2], "ms", times[0], 0.5);
        // Somebody pays or carries something all the time. The game cleans up after minutes.
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100],
            "bytes", 0, 1024);
        Measures.Print("a save of it", saves[saves.Count * 95 / 100], "ms", saves[0], Measures.HalfFrame);
        // Whoever plays all day has no more than at the beginning.
        Measures.Print("memory after an hour of it", late / 1048576.0, "MB", early / 1048576.0, early / 1048576.0 + 2);
    });

    static void Seen()
    {
        using var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true };
        In(window, "tree_5", loop =>
        {
            Measures.PrintFrames("village at its end", Measures.TimeFrames(loop, 20 * Second, Walk));
            var feast = SceneManager.Find<Feast>()!;
            DiNodeExternal.Get<ValidatorsSequence>()!.Get<QuestStepDebug>()!.CompleteNextQuest();
            for (int i = 0; i < Minute && !feast.tour.IsShowing; i++)
                loop.RunFrame();
            if (!feast.tour.IsShowing)
                throw new InvalidOperationException("The feast doesn't begin.");
            Measures.PrintFrames("its feast", Measures.TimeFrames(loop, 30 * Second));
        });
    }

    static void In(IPlatform platform, string step, Action<GameLoop> measure)
    {
        using var game = new NewGame();
        var loop = new GameLoop(platform);
        Launch.Begin(game.Folder, HomeScene.Name, isDebug: true, step: step);
        do
            loop.RunFrame();
        while (!Launch.IsWorldSeen);
        measure(loop);
    }

    /// <summary>In circles, half a minute each.</summary>
    static void Walk(int frame)
    {
        var (sin, cos) = MathF.SinCos(frame * MathF.Tau / (30 * Second));
        Touches.Script.Steer(new Vector2(sin, cos));
    }

    /// <summary>There is enough of everything, and room for coins.</summary>
    static void Serve()
    {
        SceneManager.Find<WaterCollector>()!.AddWaterCount(60);
        Fill("Kitchen Out", Item.Soup);
        Fill("Tomato Shop In", Item.Tomato);
        foreach (string pile in (string[])["Kitchen Coins", "Water Basin Coins", "Tomato Shop Coins"])
            Pile(pile).RemoveResource(Pile(pile).GetOccupiedSlotsCount(), destroy: true);

        static void Fill(string pile, Dunefall.Game.Inventory.Items.CommonItem item) =>
            Pile(pile).GenerateResources(item, Pile(pile).GetFreeSlotsCount());
        static ResourcesCargo Pile(string name) => SceneManager.Active.FindObject(name)!.Get<ResourcesCargo>()!;
    }
}
