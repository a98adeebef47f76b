using System.Diagnostics;
using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures how long it takes to lay out the levels of the journeys, and how much memory the game needs after
/// an hour of travelling.</summary>
public static class Journeys
{
    const int FramesPerHour = 60 * 60 * 60;
    const int FramesPerStay = 8 * 60;
    const int ComparedJourneys = 8;

    /// <summary>Measures how long another layout takes.</summary>
    sealed class Timed(ExpeditionSceneService.LocationType layout) : ExpeditionSceneService.LocationType
    {
        public double milliseconds;

        public override void Init(int level)
        {
            long start = Stopwatch.GetTimestamp();
            layout.Init(level);
            milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        public override void Disable() => layout.Disable();
    }

    public static void Run()
    {
        using var game = new NewGame();
        var loop = new GameLoop(new HeadlessPlatform());
        Village.Enter(game.Folder);
        loop.RunFrame();
        MeasureLevels(loop);
        MeasureHour(loop);
    }

    static void MeasureLevels(GameLoop loop)
    {
        Timed? layout = null;
        SceneManager.Register(
            new SceneBlueprint("Timed Ranch", () => Time(JourneyScene.Ranch())),
            new SceneBlueprint("Timed Station", () => Time(JourneyScene.Station())));
        double longest = 0;
        double sum = 0;
        int count = 0;
        foreach (var (scene, data) in ((string, ExpeditionData)[])[("Timed Ranch", Destinations.Loneranch),
            ("Timed Station", Destinations.Station)])
            // Negative numbers are a first round, which isn't counted because the code is still being compiled.
            for (int i = -data.maxLevels; i < data.maxLevels; i++)
            {
                data.SetLevel(Math.Abs(i) % data.maxLevels);
                SceneManager.Load(scene);
                loop.RunFrame();
                loop.RunFrame();
                if (i < 0)
                    continue;
                longest = Math.Max(longest, layout!.milliseconds);
                sum += layout.milliseconds;
                count++;
            }
        // Levels are laid out behind the curtain, which may open a second later for it on the slowest machines.
        Measures.Print($"the slowest of {count} levels to be laid out", longest, "ms", sum / count, 100);

        IReadOnlyList<SceneObject> Time(IReadOnlyList<SceneObject> place)
        {
            var service = place.Select(static one => one.GetInChildren<ExpeditionSceneService>(includeInactive: true))
                .First(static one => one is not null)!;
            service.defaultGeneration = layout = new Timed(service.defaultGeneration);
            return place;
        }
    }

    /// <summary>Travels from the village over the map to a place and home again, for an hour.</summary>
    static void MeasureHour(GameLoop loop)
    {
        SceneManager.Load(SceneNames.Home);
        var megabytes = new List<double>();
        var homecomings = new List<double>();
        for (int began = GameTime.frameCount; GameTime.frameCount - began < FramesPerHour;)
        {
            var data = megabytes.Count % 2 == 0 ? Destinations.Loneranch : Destinations.Station;
            Travel(loop, SceneNames.Map, static screen => screen.OnShowClick());
            Travel(loop, data.scene, screen =>
            {
                screen.ShowPopup(data.scene, data);
                screen.Popup.Land(spendEnergy: false);
            });
            homecomings.Add(Travel(loop, SceneNames.Home, static screen =>
            {
                screen.OnHomeClick();
                screen.Popup.Leave();
            }));
            megabytes.Add(GC.GetTotalMemory(forceFullCollection: true) / 1048576.0);
        }
        homecomings.Sort();
        // The village is composed behind the curtain, and the player must not feel that he waits for it.
        Measures.Print("the village, composed after a journey", homecomings[homecomings.Count / 2], "ms",
            homecomings[0], 200);
        // Memory for the sand of the last place is often released a little later, so the smallest of several values
        // counts.
        double first = megabytes.Take(ComparedJourneys).Min();
        double last = megabytes.TakeLast(ComparedJourneys).Min();
        Measures.Print($"memory after an hour with {megabytes.Count} journeys, at first", last, "MB", first, first + 1);
    }

    /// <summary>Travels to a scene, and returns the milliseconds of the frame in which it begins.</summary>
    static double Travel(GameLoop loop, string scene, Action<UIExpedition> start)
    {
        for (int i = 0; i < FramesPerStay; i++)
            loop.RunFrame();
        start(UIManager.GetModule<UIExpedition>()!);
        long began = 0;
        for (int i = 0; SceneManager.Active.Name != scene; i++)
        {
            if (i > FramesPerStay)
                throw new InvalidOperationException($"The way to {scene} ends in {SceneManager.Active.Name}");
            began = Stopwatch.GetTimestamp();
            loop.RunFrame();
        }
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
