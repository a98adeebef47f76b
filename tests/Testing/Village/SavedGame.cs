using System.IO;
using System.Linq;
using Dunefall.Engine.Running;

namespace Dunefall.Testing;

/// <summary>Everything that a game has written to its data folder, and the time at which it was played.</summary>
sealed record SavedGame(DateTime Time, Dictionary<string, byte[]> Files)
{
    public static SavedGame Of(string folder, SteadyClock clock) => new(
        clock.UtcNow,
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(folder, file), File.ReadAllBytes));

    /// <summary>Writes the files into the folder of another game, which then goes on at the same time of day.</summary>
    public void PutInto(string folder, SteadyClock clock)
    {
        Directory.Delete(folder, recursive: true);
        foreach (var (name, content) in Files)
        {
            string file = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, content);
        }
        clock.Skip(Time - clock.UtcNow);
    }
}
