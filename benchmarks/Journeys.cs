using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Expeditions.Data;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Expeditions.Visit;
using Dunefall.Game.Interface;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>How long it takes to lay out a level, and what an hour of travelling to and fro leaves in memory.</summary>
public static class Journeys
{
    const int Hour = 60 * 60 * 60;
    const int Stay = 8 * 60;
    const int Few = 8;

    /// <summary>Takes the time of another one.</summary>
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
            // The first round warms up.
            for (int i = -data.maxLevels; i < data.maxLevels; i++)
            {
                data.SetLevel(Math.Abs(i) % data.maxLevels);
                SceneManager.Load(scene);
                loop.RunFrame();
                loop.RunFrame();
                if (i < 0)
                    continue;
                longest = Math.Max(longest, layout!.milliseconds);
                sum = sum + layout.milliseconds;
                count = count + 1;
            }
        // It happens behind the curtain, which the slowest machines then open a second later.
        Measures.Print($"the slowest of {count} levels to be laid out", longest, "ms", sum / count, 100);

        IReadOnlyList<SceneObject> Time(IReadOnlyList<SceneObject> place)
        {
            var service = place.Select(static one => one.GetInChildren<ExpeditionSceneService>(includeInactive: true))
                .First(static one => one is not null)!;
            service.defaultGeneration = layout = new Timed(service.defaultGeneration);
            return place;
        }
    }

    /// <summary>From the village over the map to a place and home again.</summary>
    static void MeasureHour(GameLoop loop)
    {
        SceneManager.Load(SceneNames.Home);
        var megabytes = new List<double>();
        var homecomings = new List<double>();
        for (int began = GameTime.frameCount; GameTime.frameCount - began < Hour;)
        {
            var data = megabytes.Count % 2 == 0 ? Destinations.Loneranch : Destinations.Station;
            Go(loop, SceneNames.Map, static screen => screen.OnShowClick());
            Go(loop, data.scene, screen =>
            {
                screen.ShowPopup(data.scene, data);
                screen.Popup.Land(spendEnergy: false);
            });
            homecomings.Add(Go(loop, SceneNames.Home, static screen =>
            {
                screen.OnHomeClick();
                screen.Popup.Leave();
            }));
            megabytes.Add(GC.GetTotalMemory(forceFullCollection: true) / 1048576.0);
        }
        homecomings.Sort();
        // Behind the curtain, too: what comes back must not be felt as a wait.
        Measures.Print("the village, composed after a journey", homecomings[homecomings.Count / 2], "ms",
            homecomings[0], 200);
        // Some sand of the last place is often still on its way out.
        double first = megabytes.Take(Few).Min();
        double last = megabytes.TakeLast(Few).Min();
        Measures.Print($"memory after an hour with {megabytes.Count} journeys, at first", last, "MB", first, first + 1);
    }

    /// <summary>Returns the milliseconds of the frame in which the scene begins.</summary>
    static double Go(GameLoop loop, string scene, Action<UIExpedition> start)
    {
        for (int i = 0; i < Stay; i++)
            loop.RunFrame();
        start(UIManager.GetModule<UIExpedition>()!);
        long began = 0;
        for (int i = 0; SceneManager.Active.Name != scene; i++)
        {
            if (i > Stay)
                throw new InvalidOperationException($"The way to {scene} ends in {SceneManager.Active.Name}");
            began = Stopwatch.GetTimestamp();
            loop.RunFrame();
        }
        return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }
}
