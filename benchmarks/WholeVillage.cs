using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Dunefall.Content.People;
using Dunefall.Content.Scenery;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;

namespace Dunefall.Benchmarks;

/// A village as large as the story makes it, with a thousand things and everybody about, in a real window of 1280×720:
/// the camera flies from the hero up to where all of it can be seen, and stays there for a while.
public sealed class WholeVillage
{
    const int Warm = 120, Flight = 90, Look = 300, People = 14;

    static readonly Vector3 walk = new(0, 14.5f, -8), whole = new(0, 47.5f, -44.5f);

    static readonly string[] villagers = ["villager_ada", "villager_bram", "villager_joss", "villager_mira", "villager_nils", "villager_wren", "hero"];

    readonly SceneObject eye = new("World Camera", at: walk) { new Camera { far = 170 } };
    readonly List<double> times = [];
    readonly GameLoop loop;

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        var folder = Directory.CreateTempSubdirectory("dunefall");
        ProcessState.Reset();
        DataFolder.Open(folder.FullName);
        using (var window = new GameWindow(1280, 720) { IsUnbound = true })
            new WholeVillage(window).Measure();
        ProcessState.Reset();
        folder.Delete(recursive: true);
    }

    WholeVillage(GameWindow window)
    {
        loop = new GameLoop(window);
        eye.transform.LocalEulerAngles = new Vector3(47, 0, 0);
        SceneManager.Register(new SceneBlueprint("Whole Village", Compose));
        SceneManager.Load("Whole Village");
    }

    void Measure()
    {
        Frames(Warm, static _ => 0);
        times.Clear();
        Frames(Flight, static frame => (frame + 1f) / Flight);
        double longest = times[^1];
        times.Clear();
        Frames(Look, static _ => 1);
        double median = times[Look / 2];
        Measures.Print("look over the whole village, frames a second", 1000 / median, "1/s", 1000 / times[Look * 95 / 100], 40, atLeast: true);
        Measures.Print("longest frame of the flight there", longest, "ms", median, 50);
    }

    /// Sorts their times.
    void Frames(int count, Func<int, float> way)
    {
        for (int i = 0; i < count; i++)
        {
            eye.transform.Position = Vector3.Lerp(walk, whole, way(i));
            long start = Stopwatch.GetTimestamp();
            loop.RunFrame();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
    }

    IReadOnlyList<SceneObject> Compose() =>
    [
        eye,
        new SceneObject("Ground") { new Ground { paths = [new(0, -46, 0, 30, 1.4f), new(-36, -6, 36, -6, 1.2f), new(-30, 14, 30, 14, 1)], dunes = new Dunes { clearings = [new(-24, 0, 24, 0, 14), new(0, 0, 0, 24, 14)] } } },
        new SceneObject("Green") { new GreenRing { innerRadius = 34, outerRadius = 37 } },
        Strewn.Over(-36, 36, -11, 32, 36, "house_3", "house_2", "market_house", "house_1", "tree_of_life_4", "well", "vacuum_bench_2", "sieve"),
        Strewn.Over(-38, 38, -12, 34, 260, "palm_1", "crates", "lamp_post", "wood_pile", "bougainvillea", "pots", "stone_bench", "laundry", "shade"),
        Strewn.Over(-38, 38, -12, 34, 700, "grass_1", "grass_2", "flower_1", "grass_3", "flower_2"),
        Everybody(),
    ];

    static SceneObject Everybody()
    {
        var all = new SceneObject("People");
        for (int i = 0; i < People; i++)
            all.Add(new SceneObject("Villager", at: new Vector3(i % 5 * 6 - 12, 0, i / 5 * 9 - 6), yaw: i * 70)
            {
                new Animator { controller = HeroAnimations.Controller },
                new PeopleView { model = villagers[i % villagers.Length] },
                new BlobShadow(),
            });
        return all;
    }
}
