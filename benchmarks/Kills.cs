using System.IO;
using System.Linq;
using System.Security.Cryptography;
using Dunefall.Content;
using Dunefall.Content.Loading;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Testing;

namespace Dunefall.Benchmarks;

/// <summary>Checks that killing the game loses nothing that was saved. It plays the whole story once, and copies the
/// data folder at a thousand random moments, just as a kill would leave it. Then it starts the game with each copy and
/// looks for everything that the last save contained.</summary>
sealed class Kills : IDisposable
{
    const int WantedKills = 1000;
    const int StoryFrames = 75 * 60 * 60;
    const int FramesPerSecond = 30;

    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    /// <summary>The copies of the data folder, and what the last save before each of them contained. Moments that leave
    /// the same files share a copy.</summary>
    readonly Dictionary<string, Promise> found = [];
    Promise promise = null!;
    int kills;

    public static void Run()
    {
        using var all = new Kills();
        all.Play();
        var broken = all.found.Where(static one => !IsKept(one.Key, one.Value)).ToList();
        Measures.Print($"promises broken by {all.kills} kills", broken.Count, "", all.found.Count, 0);
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Play()
    {
        using var stage = new Stage();
        stage.Clock.framesPerSecond = FramesPerSecond;
        string game = Path.Combine(folder, "game");
        var dice = new Random(1);
        Launch.Begin(game);
        stage.Frames(2);
        UserData? watched = null;
        Session.Play(stage, new Diary(), _ =>
        {
            // Each scene has user data of its own.
            if (watched != User.GetData())
            {
                watched = User.GetData();
                watched.onDataSaved += () => promise = Promise.Now;
                promise = Promise.Now;
            }
            if (dice.Next(StoryFrames / 2) < WantedKills)
                Keep(game);
            return false;
        });
    }

    void Keep(string game)
    {
        kills++;
        var files = Directory.GetFiles(game, "*", SearchOption.AllDirectories)
            .Where(static file => Path.GetFileName(file) is not ("lock" or "log.txt")).ToList();
        string place =
            Path.Combine(folder, Convert.ToHexString(SHA256.HashData(files.SelectMany(File.ReadAllBytes).ToArray())));
        if (!found.TryAdd(place, promise))
            return;
        foreach (string file in files)
        {
            string copy = Path.Combine(place, Path.GetRelativePath(game, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    static bool IsKept(string place, Promise promise)
    {
        using var stage = new Stage();
        Launch.Begin(place, LoadingScene.Name);
        stage.RunUntil(static () => SceneManager.Active.Name == SceneNames.Map
            || SceneNames.IsLocation(SceneManager.Active.Name), seconds: 20);
        // The things are counted at once, because the hero can take and spend more later on. If he is back in the place
        // where the game was saved, those that lie there for him count, too.
        string? things = SceneManager.Active.Name == promise.Scene ? Promise.Belongings : promise.Things;
        stage.Run(1);
        var lost = promise.FindLost().ToList();
        if (lost.Count == 0 && things == promise.Things)
            return true;
        Console.WriteLine($"{promise.Scene}: {promise.Things}");
        Console.WriteLine($"then in {SceneManager.Active.Name}: {things}");
        Console.WriteLine($"lost: {string.Join(", ", lost)}");
        return false;
    }
}
