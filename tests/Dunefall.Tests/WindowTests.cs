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
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Dunefall.dll"), "--data", folder.FullName])
        {
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = "", ["WAYLAND_DISPLAY"] = "" },
        };
        using var game = Process.Start(start)!;
        string errors = game.StandardError.ReadToEnd();
        game.WaitForExit();
        folder.Delete(recursive: true);
        Assert.Equal(2, game.ExitCode);
        Assert.Contains("needs a display", Assert.Single(errors.Trim().Split('\n')));
    }
}
