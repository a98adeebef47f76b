using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Net.Sockets;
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

    /// <summary>The sound server accepts the game and then says nothing, as after a sleep of the machine.</summary>
    [Fact, UnsupportedOSPlatform("windows")]
    public void Closing_the_terminal_loses_nothing_and_no_silent_sound_server_holds_up_the_game()
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "",
            "There is no display");
        var folder = Directory.CreateTempSubdirectory();
        string log = Path.Combine(folder.FullName, "log.txt");
        string server = Path.Combine(folder.FullName, "sound");
        using var sound = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        sound.Bind(new UnixDomainSocketEndPoint(server));
        sound.Listen();
        var start = Program(AppContext.BaseDirectory, folder);
        start.Environment["PULSE_SERVER"] = $"unix:{server}";
        using var game = Process.Start(start)!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        while (!game.HasExited && Count("Data saved") == 0)
            Thread.Sleep(50);
        if (OperatingSystem.IsLinux())
            Assert.True(SpinWait.SpinUntil(() => Count("the game goes on in silence") == 1, 10_000));
        int before = Count("Data saved");
        using var hangUp = Process.Start("kill", ["-HUP", game.Id.ToString(CultureInfo.InvariantCulture)]);
        game.WaitForExit();
        Assert.Equal((0, before + 1), (game.ExitCode, Count("Data saved")));
        folder.Delete(recursive: true);

        int Count(string words)
        {
            if (!File.Exists(log))
                return 0;
            using var reader =
                new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd().Split(words).Length - 1;
        }
    }

    [Fact]
    public void A_terminal_that_is_held_keeps_nobody_waiting_and_gets_the_words_later()
    {
        var terminal = new HeldTerminal();
        var writer = new PatientWriter(terminal);
        writer.WriteLine("one");
        Assert.True(terminal.isAsked.Wait(10_000, TestContext.Current.CancellationToken));
        writer.WriteLine("two");
        terminal.isFree.Set();
        writer.Dispose();
        Assert.Equal($"one{Environment.NewLine}two{Environment.NewLine}", terminal.ToString());
    }

    sealed class HeldTerminal : StringWriter
    {
        public readonly ManualResetEventSlim isAsked = new();
        public readonly ManualResetEventSlim isFree = new();

        public override void Write(string? text)
        {
            isAsked.Set();
            isFree.Wait();
            base.Write(text);
        }
    }

    [Theory]
    [InlineData("fonts/Nunito_900Black.ttf", null)]
    [InlineData("fonts/Nunito_900Black.ttf", "no font")]
    [InlineData("shaders/canvas.glsl", null)]
    [InlineData("shaders/canvas.glsl", "no shader")]
    public void Without_something_that_every_picture_needs_the_game_says_so_and_ends(string file, string? content)
    {
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "",
            "There is no display");
        var copy = Directory.CreateTempSubdirectory();
        foreach (string path in Directory.EnumerateFiles(AppContext.BaseDirectory, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(AppContext.BaseDirectory, path);
            if (name.StartsWith("assets", StringComparison.Ordinal) && !name.Contains("shaders")
                && !name.Contains("Nunito"))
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

    static (int exitCode, string[] errors) Play(string program, DirectoryInfo data,
        params (string name, string value)[] environment)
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
