using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Dunefall.Game.Tests.Core.Save;

public sealed class KillTests
{
    const int Players = 4;
    const int KillsEach = 60;

    [Fact]
    public void A_game_killed_while_it_saves_keeps_all_that_was_reported_as_saved() =>
        Parallel.For(0, Players, player =>
    {
        var chance = new Random(player);
        string folder = Directory.CreateTempSubdirectory("dunefall").FullName;
        int reported = 0;
        for (int i = 0; i < KillsEach; i++)
        {
            using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, OwnArguments)
            {
                RedirectStandardOutput = true,
                Environment = { [SaverProcess.Folder] = folder },
            })!;
            int found = Number(game.StandardOutput.ReadLine());
            Assert.InRange(found, reported, reported + 1);
            reported = found;
            for (int saves = chance.Next(5); saves > 0; saves--)
                reported = Number(game.StandardOutput.ReadLine());
            Thread.SpinWait(chance.Next(30_000));
            game.Kill();
            while (game.StandardOutput.ReadLine() is { } line)
                reported = Number(line);
        }
        Assert.True(reported > KillsEach);
        Assert.Empty(Directory.GetFiles(folder, "*unreadable*", SearchOption.AllDirectories));
        Directory.Delete(folder, recursive: true);
    });

    static string[] OwnArguments =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
            ? [typeof(KillTests).Assembly.Location]
            : [];

    static int Number(string? line) => int.Parse(line!, CultureInfo.InvariantCulture);
}
