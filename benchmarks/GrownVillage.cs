using System.Diagnostics;
using System.Linq;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Moments;
using Dunefall.Game.Quests.Steps;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures the village at the end of the story, with full houses, twelve villagers, all machines at work and
/// the tree at its fifth level. First an hour is played without a window. Then the village and its feast are drawn in a
/// real window of 1280×720.</summary>
static class GrownVillage
{
    const int FramesPerSecond = 60;
    const int FramesPerMinute = 60 * FramesPerSecond;
    const int Minutes = 75;
    const int RoundsInWindow = 3;

    public static void Run()
    {
        MeasureWithoutWindow();
        if (!Window.HasNoDisplay())
            MeasureInWindow();
    }

    /// <summary>The reference for the memory is what the village needs after a quarter of an hour.</summary>
    static void MeasureWithoutWindow() => PlayFrom(new HeadlessPlatform(), "free", loop =>
    {
        // These lists get their full size at once. Otherwise their growth would look like that of the village.
        var times = new List<double>(Minutes);
        var allocated = new List<long>(Minutes * FramesPerMinute);
        var saves = new List<double>(Minutes);
        long early = 0;
        for (int minute = 0; minute < Minutes; minute++)
        {
            FillStores();
            var watch = Stopwatch.StartNew();
            for (int i = 0; i < FramesPerMinute; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                Walk(i);
                loop.RunFrame();
                allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
            times.Add(watch.Elapsed.TotalMilliseconds / FramesPerMinute);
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
        // On the slowest machines, 20 ms are then left for drawing, which is enough for 40 frames per second.
        Measures.Print("village at its end, a frame", times[times.Count / 2], "ms", times[0], 0.5);
        // There is always a villager who pays or carries something. With this little garbage, the game pauses for it
        // only every few minutes.
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100],
            "bytes", 0, 1024);
        Measures.Print("a save of it", saves[saves.Count * 95 / 100], "ms", saves[0], Measures.HalfFrameMilliseconds);
        // The game must not need more and more memory when somebody plays all day.
        Measures.Print("memory after an hour of it", late / 1048576.0, "MB", early / 1048576.0, early / 1048576.0 + 2);
    });

    /// <summary>Draws the village and its feast in several rounds. The round with the shortest longest frame counts,
    /// because virtual machines sometimes wake a waiting thread 30 to 80 ms too late.</summary>
    static void MeasureInWindow()
    {
        var village = new List<List<double>>();
        var feast = new List<List<double>>();
        using var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true };
        for (int round = 0; round < RoundsInWindow; round++)
            PlayFrom(window, "tree_5", loop =>
            {
                village.Add(Measures.TimeFrames(loop, 20 * FramesPerSecond, Walk));
                BeginFeast(loop);
                feast.Add(Measures.TimeFrames(loop, 30 * FramesPerSecond));
            });
        Measures.PrintFrames("village at its end", village.MinBy(static times => times[^1])!);
        Measures.PrintFrames("its feast", feast.MinBy(static times => times[^1])!);
    }

    static void BeginFeast(GameLoop loop)
    {
        var feast = SceneManager.Find<Feast>()!;
        DiNodeExternal.Get<ValidatorsSequence>()!.Get<QuestStepDebug>()!.CompleteNextQuest();
        for (int i = 0; i < FramesPerMinute && !feast.tour.IsShowing; i++)
            loop.RunFrame();
        if (!feast.tour.IsShowing)
            throw new InvalidOperationException("The feast doesn't begin.");
    }

    static void PlayFrom(IPlatform platform, string step, Action<GameLoop> measure)
    {
        using var game = new NewGame();
        var loop = new GameLoop(platform);
        Launch.Begin(game.Folder, HomeScene.Name, isDebug: true, step: step);
        do
            loop.RunFrame();
        while (!Launch.IsWorldSeen);
        measure(loop);
    }

    /// <summary>Walks the hero in circles of ten seconds. In larger ones he could step onto the road that leads to the
    /// map.</summary>
    static void Walk(int frame)
    {
        var (sin, cos) = MathF.SinCos(frame * MathF.Tau / (10 * FramesPerSecond));
        Touches.Script.Steer(new Vector2(sin, cos));
    }

    /// <summary>Fills all stores and takes the coins away, so that no machine has to stop.</summary>
    static void FillStores()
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
