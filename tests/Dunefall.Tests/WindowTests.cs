using System;
using System.Diagnostics;
using System.IO;
using Xunit;

namespace Dunefall.Tests;

public class WindowTests
{
    [Fact]
    public void Without_a_display_the_game_says_what_it_needs()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere there always is a display");
        var folder = Directory.CreateTempSubdirectory();
        var (exitCode, errors) = Play(AppContext.BaseDirectory, folder, ("DISPLAY", ""), ("WAYLAND_DISPLAY", ""));
        folder.Delete(recursive: true);
        Assert.Equal(2, exitCode);
        Assert.Contains("needs a display", Assert.Single(errors));
    }

    [Theory]
    [InlineData("fonts/Nunito_900Black.ttf", null)]
    [InlineData("fonts/Nunito_900Black.ttf", "no font")]
    [InlineData("shaders/canvas.glsl", null)]
    [InlineData("shaders/canvas.glsl", "no shader")]
    public void Without_something_that_every_picture_needs_the_game_says_so_and_ends(string file, string? content)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no display");
        var copy = Directory.CreateTempSubdirectory();
        foreach (string path in Directory.EnumerateFiles(AppContext.BaseDirectory, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(AppContext.BaseDirectory, path);
            if (name.StartsWith("assets", StringComparison.Ordinal) && !name.Contains("shaders") && !name.Contains("Nunito"))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(copy.FullName, name))!);
            File.Copy(path, Path.Combine(copy.FullName, name));
        }
        string broken = Path.Combine(copy.FullName, "assets", file);
        File.Delete(broken);
        if (content is not null)
            File.WriteAllText(broken, content);

        var (exitCode, errors) = Play(copy.FullName, copy);
        copy.Delete(recursive: true);
        Assert.Equal(1, exitCode);
        Assert.Contains(Path.GetFileNameWithoutExtension(file), errors[^1]);
        Assert.DoesNotContain(errors, static line => line.StartsWith("   at ", StringComparison.Ordinal));
    }

    static (int exitCode, string[] errors) Play(string program, DirectoryInfo data, params (string name, string value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(program, "Dunefall.dll"), "--data", data.FullName]) { RedirectStandardError = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var game = Process.Start(start)!;
        string errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        return (game.ExitCode, errors.Trim().Split('\n'));
    }
}
