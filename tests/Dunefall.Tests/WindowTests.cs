using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Runtime.Versioning;
using System.Threading;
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

    [Fact]
    public void Two_games_never_share_a_data_folder()
    {
        var folder = Directory.CreateTempSubdirectory();
        string log = Path.Combine(folder.FullName, "log.txt");
        File.WriteAllText(log, "of the first game");
        using (new FolderLock(folder.FullName))
        {
            var (exitCode, errors) = Play(AppContext.BaseDirectory, folder);
            Assert.Equal(2, exitCode);
            Assert.Contains("another game", Assert.Single(errors));
        }
        Assert.Equal("of the first game", File.ReadAllText(log));
        folder.Delete(recursive: true);
    }

    [Fact, UnsupportedOSPlatform("windows")]
    public void Whoever_closes_the_terminal_loses_nothing()
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no display");
        var folder = Directory.CreateTempSubdirectory();
        string log = Path.Combine(folder.FullName, "log.txt");
        using var game = Process.Start(Program(AppContext.BaseDirectory, folder))!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        while (!game.HasExited && !(File.Exists(log) && Saves() > 0))
            Thread.Sleep(50);
        int before = Saves();
        using var hangUp = Process.Start("kill", ["-HUP", game.Id.ToString(CultureInfo.InvariantCulture)]);
        game.WaitForExit();
        Assert.Equal((0, before + 1), (game.ExitCode, Saves()));
        folder.Delete(recursive: true);

        int Saves()
        {
            using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd().Split("Data saved").Length - 1;
        }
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
        var start = Program(program, data);
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var game = Process.Start(start)!;
        string errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        return (game.ExitCode, errors.Trim().Split('\n'));
    }

    static ProcessStartInfo Program(string folder, DirectoryInfo data) =>
        new("dotnet", [Path.Combine(folder, "Dunefall.dll"), "--data", data.FullName]) { RedirectStandardError = true };
}
