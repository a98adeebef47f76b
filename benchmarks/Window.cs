using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures the home scene in a real window of 1280×720 while the hero digs: its frames per second, and its
/// longest frame.</summary>
public static class Window
{
    public static void Run()
    {
        if (HasNoDisplay())
            return;
        using var game = new NewGame();
        using var window = new GameWindow(1280, 720) { HasUnlimitedFrameRate = true };
        var loop = new GameLoop(window);
        Village.Enter(game.Folder);
        Measures.TimeFrames(loop, 60, Steer);
        Measures.PrintFrames("first area", Measures.TimeFrames(loop, 900, Steer));
    }

    /// <summary>Walks the hero in circles.</summary>
    static void Steer(int frame)
    {
        var (sin, cos) = MathF.SinCos(frame / 60f);
        Touches.Script.Steer(new Vector2(sin, cos));
    }

    /// <summary>Returns true if there is no display, and says so in the terminal.</summary>
    public static bool HasNoDisplay()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is not (null or ""))
            return false;
        Console.WriteLine("window: no display; run tools/with-display dotnet run -c Release --project benchmarks");
        return true;
    }
}
