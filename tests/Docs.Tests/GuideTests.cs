using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Xunit;

namespace Dunefall.Docs.Tests;

/// <summary>Follows every guide in docs, so that no sample can grow old unnoticed.</summary>
public sealed partial class GuideTests
{
    /// <summary>Tests that notice when something new is in the wrong place, or can't be reached or used. Those of other
    /// projects are listed in Docs.Tests.csproj, too. The groups run side by side and take equally long.</summary>
    static readonly string[][] witnesses =
    [
        [
            "*.JourneyLevelTests.Every_level_*", "*.JourneyLevelTests.The_best_chest_*",
            "*.OutOfReachTests.Nothing_happens_*",
        ],
        [
            "*.FollowedTests.*", "*.SurroundingsTests.*", "*.FootMatTests.On_each_mat_*",
            "*.GettingUpTests.Villagers_who_sit_down_*", "*.OvationTests.The_village_thanks_*",
            "*.MomentTests.Everybody_is_at_the_feast_*", "*.TextTests.Every_text_key_*",
        ],
    ];

    [Fact]
    public void Whoever_follows_all_guides_gets_a_game_that_compiles_and_plays()
    {
        using var copy = new Copy();
        foreach (string file in Directory.GetFiles(Path.Combine(Copy.Original, "docs"), "*.md"))
            Follow(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file), copy);
        foreach (var (model, standIn) in Sample.Models)
            copy.Draw(model, standIn);
        string[] wrong = copy.Build();
        Assert.True(wrong is [], string.Join('\n', wrong));
        wrong = [.. witnesses.AsParallel().WithDegreeOfParallelism(witnesses.Length).SelectMany(copy.Test)];
        Assert.True(wrong is [], string.Join('\n', wrong.OrderByDescending(static one => one.StartsWith("docs/"))));
    }

    static void Follow(string guide, string text, Copy copy)
    {
        var blocks = Block().Matches(text);
        var found = blocks.Concat(Inline().Matches(text)).Select(static one => one.Groups["code"]).ToArray();
        var written = new HashSet<int>();
        foreach (var sample in Sample.All.Where(one => one.Guide == guide))
        {
            // "Vera" alone is a sample, too, and not the beginning of a longer one.
            var code = found.Where(one => one.Value.StartsWith(sample.Start, StringComparison.Ordinal))
                .MinBy(static one => one.Length);
            Assert.True(code is not null, $"docs/{guide}.md has no sample \"{sample.Start}\", but Sample.cs lists it");
            copy.Write(sample, code.Value.TrimEnd(), LineOf(code));
            written.Add(code.Index);
        }
        foreach (var code in blocks.Select(static one => one.Groups["code"]))
            Assert.True(written.Contains(code.Index),
                $"docs/{guide}.md({LineOf(code)}): Sample.cs doesn't say where this sample belongs: {code.Value}");

        int LineOf(Capture code) => text.AsSpan(0, code.Index).Count('\n') + 1;
    }

    /// <summary>Finds a block of code or of texts.</summary>
    [GeneratedRegex(@"^ *```(csharp|json)\n *(?<code>.*?)^ *```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex Block();

    /// <summary>Finds code within a sentence.</summary>
    [GeneratedRegex(@"(?<!`)`(?<code>[^`\n]+)`(?!`)")]
    private static partial Regex Inline();
}
