using Dunefall.Content;
using Dunefall.Engine.Running;

namespace Dunefall.Benchmarks;

/// <summary>Measures how the places of the journeys are drawn in a real window, from when the player first sees
/// them.</summary>
public static class Places
{
    const int Frames = 300;
    const int FramesBefore = 60;

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        foreach (string place in (string[])["Ranch", "Station", "Map"])
        {
            using var game = new NewGame();
            using var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true };
            var loop = new GameLoop(window);
            Launch.Begin(game.Folder, place);
            Measures.TimeFrames(loop, FramesBefore);
            var times = Measures.TimeFrames(loop, Frames);
            var usual = 1000 / times[Frames / 2];
            var slow = 1000 / times[Frames * 95 / 100];
            Measures.Print($"{place} drawn at 1280x720, frames a second", usual, "1/s", slow,
                Measures.SmoothFramesPerSecond,
                atLeast: true);
        }
    }
}
