using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Xunit;

namespace Dunefall.Docs.Tests;

/// <summary>A copy of the project in a temporary folder, where the guides can be followed.</summary>
sealed class Copy : IDisposable
{
    /// <summary>The folder of the project itself.</summary>
    public static readonly string Original = Path.GetFullPath(Path.Combine(Here(), "../.."));

    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    public Copy()
    {
        CopyFiles("");
        foreach (string part in (string[])["assets", "src", "tests"])
            CopyFolder(part);
    }

    /// <summary>Writes a sample to the place where it belongs.</summary>
    public void Write(Sample sample, string code, int line)
    {
        string path = Path.Combine(folder, sample.File);
        if (sample.At is null)
        {
            Write(code);
            return;
        }
        string text = File.ReadAllText(path);
        int at = text.IndexOf(sample.At, StringComparison.Ordinal);
        Assert.True(at >= 0, $"docs/{sample.Guide}.md({line}): {sample.File} has no \"{sample.At}\" before which this "
            + $"sample could be written: {sample.Start}");
        int end = sample.Start == sample.At ? text.IndexOf('\n', at) : at;
        // A name that is added to a list needs a comma.
        if (code[^1] is not (',' or ';' or '}'))
            code += ',';
        // The compiler then names the guide and the line when a sample is wrong.
        if (sample.File.EndsWith(".cs", StringComparison.Ordinal))
            code = $"\n#line {line} \"{folder}/docs/{sample.Guide}.md\"\n{code}\n#line default\n";
        Write(text[..at] + code + text[end..]);

        void Write(string all)
        {
            // The game also reports a broken text or table, but doesn't know from which guide it comes.
            if (sample.File.EndsWith(".json", StringComparison.Ordinal)
                && Record.Exception(() => JsonDocument.Parse(all)) is { } error)
                Assert.Fail($"docs/{sample.Guide}.md({line}): {error.Message}");
            File.WriteAllText(path, all);
        }
    }

    /// <summary>Lets an existing model stand in for one that a guide asks its reader to draw.</summary>
    public void Draw(string model, string standIn)
    {
        string models = Path.Combine(folder, "assets/models");
        File.Copy(Path.Combine(models, standIn + ".glb"), Path.Combine(models, model + ".glb"));
    }

    /// <summary>Builds the tests of this project, and returns the errors.</summary>
    public string[] Build()
    {
        var (isDone, told) = Run("build", "tests/Docs.Tests", "--configuration", "Release", "-property:IsFollowed=true",
            "-property:NuGetAudit=false", "-nodeReuse:false");
        string[] errors = [.. told.Where(static line => line.Contains(": error ")).Distinct()];
        return isDone || errors.Length > 0 ? errors : [.. told];
    }

    /// <summary>Runs the tests whose names fit a pattern, and returns a line for each that fails and for each pattern
    /// that fits none.</summary>
    public string[] Test(string[] patterns)
    {
        const string mark = " [FAIL]";
        string[] command = ["tests/Docs.Tests/bin/Release/net10.0/Dunefall.Docs.Tests.dll", "-noColor",
            .. patterns.SelectMany(static one => (string[])["-method", one])];
        var tests = Run([.. command, "-list", "methods"]).told;
        var (isDone, told) = Run(command);
        string[] wrong =
        [
            .. patterns.Where(one => !tests.Exists(test => test.Contains(one.Trim('*'))))
                .Select(static one => $"There is no test {one}"),
            .. told.Zip(told.Skip(1)).Where(static two => two.First.EndsWith(mark, StringComparison.Ordinal))
                .Select(static two => $"{two.First[..^mark.Length]}: {two.Second}"),
        ];
        return isDone || wrong.Length > 0 ? wrong : [.. told];
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Runs a command of the .NET SDK in the copy. Returns whether it succeeds, and the lines that it
    /// writes.</summary>
    (bool isDone, List<string> told) Run(params string[] command)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", command)
        {
            WorkingDirectory = folder, RedirectStandardOutput = true
        })!;
        string told = program.StandardOutput.ReadToEnd().Replace(folder + '/', "");
        program.WaitForExit();
        return (program.ExitCode == 0, [.. told.Split('\n').Select(static line => line.Trim())]);
    }

    void CopyFolder(string name)
    {
        CopyFiles(name);
        foreach (string part in Directory.EnumerateDirectories(Path.Combine(Original, name)))
            if (Path.GetFileName(part) is not ("bin" or "obj"))
                CopyFolder(Path.GetRelativePath(Original, part));
    }

    void CopyFiles(string name)
    {
        string to = Directory.CreateDirectory(Path.Combine(folder, name)).FullName;
        // File.Copy would also copy permissions, and a project that is only to be read couldn't be changed in its copy.
        foreach (string file in Directory.EnumerateFiles(Path.Combine(Original, name)))
            File.WriteAllBytes(Path.Combine(to, Path.GetFileName(file)), File.ReadAllBytes(file));
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
