using System.IO;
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
    ];

    [Fact]
    public void No_folder_of_src_Game_uses_a_later_one()
    {
        string rules = Path.Combine(Here(), "../../src/Game");
        var wrong = new List<string>();
        foreach (string file in Directory.EnumerateFiles(rules, "*.cs", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(rules, file).Replace('\\', '/');
            if (path.StartsWith("obj/", StringComparison.Ordinal) || path.StartsWith("bin/", StringComparison.Ordinal))
                continue;
            int own = Array.IndexOf(order, path.Split('/')[0]);
            Assert.True(own >= 0, $"{path} is in a folder that this list lacks.");
            foreach (Match used in Namespaces().Matches(File.ReadAllText(file)))
                if (Array.IndexOf(order, used.Groups[1].Value) > own)
                    wrong.Add($"{path} uses {used.Groups[1].Value}");
        }
        Assert.Empty(wrong);
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    [GeneratedRegex(@"Dunefall\.Game\.(\w+)")]
    private static partial Regex Namespaces();
}
