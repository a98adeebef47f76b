using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Xunit;

namespace Dunefall.Game.Tests;

public sealed partial class FolderTests
{
    /// <summary>The folders of src/Game, in the order in which a player meets their subjects. Each folder may only use
    /// those before it.</summary>
    static readonly string[] order =
    [
        "Core", "Remote", "Motion", "Sounds", "Pulses", "Interface", "Inventory", "Reports", "Monetisation", "Player",
        "Places", "Upgrades", "Crafting", "Production", "Villagers", "Quests", "Expeditions", "Gifts", "DevTools",
        "Spare",
    ];

    [Fact]
    public void No_folder_of_src_Game_uses_a_later_one()
    {
        var wrong = new List<string>();
        foreach (var (path, text) in Sources("Game"))
        {
            int own = Array.IndexOf(order, path.Split('/')[0]);
            Assert.True(own >= 0, $"{path} is in a folder that this list lacks.");
            foreach (Match used in Namespaces().Matches(text))
                if (Array.IndexOf(order, used.Groups[1].Value) > own)
                    wrong.Add($"{path} uses {used.Groups[1].Value}");
        }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Nothing_in_src_Content_but_the_playground_uses_spare_parts() =>
        Assert.Empty(Sources("Content")
            .Where(static file => !file.Path.StartsWith("Playground/", StringComparison.Ordinal)
                && Namespaces().Matches(file.Text).Any(static used => used.Groups[1].Value == "Spare"))
            .Select(static file => file.Path));

    static IEnumerable<(string Path, string Text)> Sources(string project)
    {
        string folder = Path.Combine(Here(), "../../src", project);
        return Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(folder, file).Replace('\\', '/'), File.ReadAllText(file)))
            .Where(static file => !file.Item1.StartsWith("obj/", StringComparison.Ordinal)
                && !file.Item1.StartsWith("bin/", StringComparison.Ordinal));
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    [GeneratedRegex(@"Dunefall\.Game\.(\w+)")]
    private static partial Regex Namespaces();
}
