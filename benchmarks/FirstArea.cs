using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>The home scene without a window, the hero walking in circles: how much faster than real time it runs, in
/// the circle that was disturbed least by other programs. He digs as he goes, for the wind brings back the sand before
/// each circle.</summary>
public sealed class FirstArea
{
    /// <summary>He runs most of the way. A wider circle would end at the walls.</summary>
    const int FramesInCircle = 404;

    const int WarmUp = 6;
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
        for (int i = 0; i < WarmUp; i++)
            Circle();
        allocated.Clear();
        double least = double.PositiveInfinity;
        for (int i = 0; i < Circles; i++)
            least = Math.Min(least, Circle());
        allocated.Sort();
        // A machine that is five times slower then still has nine tenths of each frame left for the picture.
        Measures.Print("first area headless, times real time", FramesInCircle / 60.0 / least, "x", 1, 50,
            atLeast: true);
        // Walking and digging never make the game halt to clean up. The other frames are those in which something
        // happens: a resource is paid, a save is written.
        Measures.Print("allocated at most in 95 of 100 frames of it", allocated[allocated.Count * 95 / 100],
            "bytes", 0, 0);
    }

    /// <summary>Returns the seconds it took.</summary>
    double Circle()
    {
        BringBackSand();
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

    void BringBackSand()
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
