using System.Diagnostics;
using Dunefall.Content.Configuration;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Benchmarks;

/// <summary>Measures the first import of all texts and tables, with compiled code and open saves. The reference is the
/// same import after many others.</summary>
public static class Tables
{
    const int Rounds = 20;

    public static void Run()
    {
        CodeWarmUp.Prepare().Wait();
        double first = Import();
        double warm = double.PositiveInfinity;
        for (int i = 0; i < Rounds; i++)
            warm = Math.Min(warm, Import());
        Measures.Print("first import of all texts and tables", first, "ms", warm, Measures.HaltMilliseconds);
    }

    static double Import()
    {
        using var game = new NewGame();
        DataFolder.Open(game.Folder);
        GameConfiguration.Register();
        SaveService.Initialize();
        var tables = Content.Configuration.Tables.Compose();
        long start = Stopwatch.GetTimestamp();
        Texts.Load();
        SceneManager.Active.Add(tables);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
