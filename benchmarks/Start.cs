using System.Diagnostics;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>Measures how long the player waits between starting the program and playing in the village, and how evenly
/// the loading bar moves. This has to run before all other benchmarks, because they would compile the code in
/// advance.</summary>
public static class Start
{
    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        using var game = new NewGame();
        double longest = 0;
        CodeWarmUp.Prepare();
        using (var window = new GameWindow(1280, 720))
        {
            var loop = new GameLoop(window);
            Launch.Begin(game.Folder, LoadingScene.Name);
            loop.RunFrame();
            double shown = SecondsSinceStart;
            var bar = SceneManager.Find<Slider>()!;
            var watch = new Stopwatch();
            while (bar.Value < 1)
            {
                watch.Restart();
                loop.RunFrame();
                longest = Math.Max(longest, watch.Elapsed.TotalMilliseconds);
            }
            while (SceneManager.Active.Name == LoadingScene.Name)
                loop.RunFrame();
            // A player who has to wait longer looks at something else.
            Measures.Print("start to the playable village, to the first picture", SecondsSinceStart, "s", shown, 3);
            Measures.Print("longest frame while the loading bar moves", longest, "ms", 1000 / 60.0,
                Measures.HaltMilliseconds);
        }
    }

    static double SecondsSinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
