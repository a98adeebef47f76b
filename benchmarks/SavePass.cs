using System.Diagnostics;
using System.IO;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Player.Sand;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Measures the longest frame in which the home scene is saved together with ten more fields of dug sand,
/// while the player digs in one of them. The reference is the time to write the same bytes to a file.</summary>
public static class SavePass
{
    const int Planes = 10;
    const int Rounds = 8;

    public static void Run()
    {
        using var game = new NewGame();
        var loop = new GameLoop(new HeadlessPlatform());
        Village.Enter(game.Folder);
        loop.RunFrame();
        var planes = new SandPlane[Planes];
        for (int i = 0; i < Planes; i++)
            planes[i] = AddPlane(i);

        double longest = Longest(i =>
        {
            Dig(planes[i]);
            for (int k = 0; k < 10; k++)
                loop.RunFrame();
        }, () =>
        {
            User.GetData().SaveData();
            loop.RunFrame();
        });
        byte[] bytes = File.ReadAllBytes(Path.Combine(game.Folder, "persistent", "Saves", "save_default.json"));
        double file = Longest(static _ => { }, () => WriteFile(Path.Combine(game.Folder, "reference"), bytes));
        Measures.Print($"longest frame with a save of {bytes.Length >> 10} KB", longest, "ms", file,
            Measures.HalfFrameMilliseconds);
    }

    /// <summary>Returns the milliseconds that <paramref name="act"/> took at most, from the round that other programs
    /// disturbed least. The first round isn't counted, because the code is compiled in it.</summary>
    static double Longest(Action<int> prepare, Action act)
    {
        double least = double.PositiveInfinity;
        for (int round = 0; round <= Rounds; round++)
        {
            double longest = 0;
            for (int i = 0; i < Planes; i++)
            {
                prepare(i);
                long start = Stopwatch.GetTimestamp();
                act();
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            if (round > 0)
                least = Math.Min(least, longest);
        }
        return least;
    }

    static SandPlane AddPlane(int number)
    {
        var plane = new SandPlane { sizeX = 32, sizeZ = 32 };
        var rules = new SandPlaneGameplay();
        SceneManager.Active.Add(new SceneObject("Sand", at: new Vector3(200 + 40 * number, 0, 0))
        {
            new SandSurface(), plane, rules, new TemplateSaveKeysContainer { keys = { [rules] = $"sand {number}" } },
        });
        return plane;
    }

    /// <summary>Digs a new lane through uneven sand.</summary>
    static void Dig(SandPlane plane)
    {
        var surface = plane.Get<SandSurface>()!;
        int lane = GameRandom.Range(0, 16);
        for (int i = 0; i < surface.Heights.Length; i++)
            surface.Heights[i] = i / SandSurface.Cells % 16 == lane
                ? (ushort)0
                : (ushort)(40000 + 8000 * MathF.Sin(i / 300f) + GameRandom.Range(0, 64));
        surface.Touch();
        plane.RecalculateCpuInfoOfHeightMap();
    }

    static void WriteFile(string path, byte[] bytes)
    {
        using var file = File.Create(path);
        file.Write(bytes);
        file.Flush(flushToDisk: true);
    }
}
