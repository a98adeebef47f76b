using System;
using System.Diagnostics;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Benchmarks;

/// <summary>From the start of this process through the loading scene into the village, and how evenly the bar moves. It
/// has to run before everything else: later the code is warm.</summary>
public static class Start
{
    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        using var game = new NewGame();
        double longest = 0;
        ReadyCode.Prepare();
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
            // Whoever waits longer looks at something else.
            Measures.Print("start to the playable village, to the first picture", SecondsSinceStart, "s", shown, 3);
            Measures.Print("longest frame while the loading bar moves", longest, "ms", 1000 / 60.0, Measures.Halt);
        }
    }

    static double SecondsSinceStart => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
}
