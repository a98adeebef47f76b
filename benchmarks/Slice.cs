using System.Diagnostics;
using System.IO;
using Dunefall.Content;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Plays the whole story in a real window, as fast as the machine can draw it. The player is the stranger of
/// the tests, who only does what the screen tells him. With SLICE_PICTURES=DIR nothing is measured. Instead, a picture
/// of the game is saved there for every five seconds of play.</summary>
public static class Slice
{
    const double UncountedSeconds = 3;

    const int FramesPerPicture = 300;
    /// <summary>Frames that are drawn before each picture, so that dust can settle and the ground is painted.</summary>
    const int FramesBeforePicture = 40;

    /// <summary>Runs the game in equal steps, however long it takes to draw them. The time in which the stranger thinks
    /// isn't measured.</summary>
    sealed class Film(GameWindow window) : IPlatform, IDrawing
    {
        readonly SteadyClock clock = new();
        readonly Stopwatch watch = new();
        readonly string? pictures = Environment.GetEnvironmentVariable("SLICE_PICTURES");

        public readonly List<double> times = [];

        /// <summary>The game loop asks for the clock at the beginning of each frame, so the measurement starts
        /// here.</summary>
        IClock IPlatform.Clock
        {
            get
            {
                watch.Start();
                return clock;
            }
        }

        IInputDevices? IPlatform.Devices => window.Devices;
        IDrawing? IPlatform.Drawing => this;

        public void Draw()
        {
            if (pictures is null)
            {
                window.Draw();
                if (GameTime.realTime > UncountedSeconds)
                    times.Add(watch.Elapsed.TotalMilliseconds);
            }
            else if (GameTime.frameCount % FramesPerPicture is var frame
                && (frame == 0 || frame > FramesPerPicture - FramesBeforePicture))
            {
                window.Draw();
                if (frame == 0)
                    window.SavePicture(Path.Combine(pictures, $"{GameTime.frameCount / 60:0000}.png"));
            }
            watch.Reset();
        }
    }

    public static void Run()
    {
        if (Window.HasNoDisplay())
            return;
        using var game = new NewGame();
        using (var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true })
        {
            var film = new Film(window);
            using (var stage = new Stage(film))
            {
                Launch.Begin(game.Folder);
                stage.Frames(2);
                Session.Play(stage, new Diary(), static _ => false);
            }
            film.times.Sort();
            if (film.times.Count > 0)
                Measures.PrintFrames("the story", film.times);
        }
    }
}
