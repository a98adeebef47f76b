using System.Diagnostics;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures how many times faster than real time the home scene runs without a window. The hero walks in
/// circles and digs, and the sand is put back before each circle. The circle that other programs disturbed least
/// counts.</summary>
public sealed class FirstArea
{
    /// <summary>In a circle of this length, the hero runs most of the time. A longer one would end at the
    /// walls.</summary>
    const int FramesInCircle = 404;

    const int WarmUpCircles = 6;
    const int Circles = 40;

    readonly GameLoop loop = new(new HeadlessPlatform());
    readonly List<(SandSurface surface, ushort[] heights)> sand = [];
    readonly List<long> allocated = [];

    public static void Run()
    {
        using var game = new NewGame();
        new FirstArea().Measure(game.Folder);
    }

    void Measure(string folder)
    {
        Village.Enter(folder);
        loop.RunFrame();
        foreach (var renderer in Renderer.All)
            if (renderer is SandSurface surface)
                sand.Add((surface, [.. surface.Heights]));
        for (int i = 0; i < WarmUpCircles; i++)
            WalkCircle();
        allocated.Clear();
        double least = double.PositiveInfinity;
        for (int i = 0; i < Circles; i++)
            least = Math.Min(least, WalkCircle());
        allocated.Sort();
        // On a machine that is five times slower, nine tenths of each frame are then still left for drawing.
        Measures.Print("first area headless, times real time", FramesInCircle / 60.0 / least, "x", 1, 50,
            atLeast: true);
        // Walking and digging leave no garbage, so the game never has to pause for it. In the remaining frames
        // something special happens: a price is paid, or a save is written.
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100],
            "bytes", 0, 0);
    }

    /// <summary>Returns the seconds that the circle took.</summary>
    double WalkCircle()
    {
        PutSandBack();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < FramesInCircle; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / FramesInCircle);
            Touches.Script.Steer(new Vector2(sin, cos));
            long before = GC.GetAllocatedBytesForCurrentThread();
            loop.RunFrame();
            allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    void PutSandBack()
    {
        foreach (var (surface, heights) in sand)
        {
            heights.CopyTo(surface.Heights, 0);
            surface.Touch();
        }
        var bag = SceneManager.Active.Find<CharacterInventory>()!.Collection;
        bag.Remove(Item.Sand, bag.GetAmount(Item.Sand));
    }
}
