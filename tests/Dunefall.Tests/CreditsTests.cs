using System.IO;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Dunefall.Engine.Assets;
using Xunit;

namespace Dunefall.Tests;

public sealed partial class CreditsTests
{
    [Fact]
    public void The_credits_name_every_package_that_ships_with_the_game()
    {
        string credits = File.ReadAllText(AssetFolder.PathOf("CREDITS.txt"));
        var packages = new List<string>();
        foreach (string folder in Directory.EnumerateDirectories(Path.Combine(Here(), "../../src")))
            foreach (string project in Directory.EnumerateFiles(folder, "*.csproj"))
                foreach (Match package in Packages().Matches(File.ReadAllText(project)))
                    packages.Add(package.Groups[1].Value);
        Assert.NotEmpty(packages);
        Assert.All(packages, package => Assert.Contains($"\n{package} ", credits));
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    [GeneratedRegex("PackageReference Include=\"([^\"]+)\"")]
    private static partial Regex Packages();
}
