using System.IO;
using Xunit;

namespace Dunefall.Tests;

public class OptionsTests
{
    [Fact]
    public void The_command_line_sets_every_option()
    {
        var options = Options.Read(
            ["--data", "saves", "--size", "828x1792", "--scene", "Widgets", "--picture", "a.png", "--after", "2.5",
                "--debug", "stall"],
            TextWriter.Null,
            out int exitCode);
        Assert.Equal(new Options("saves", 828, 1792, "Widgets", "a.png", 2.5, true, "stall"), options);
        Assert.Equal(0, exitCode);
    }

    [Fact]
    public void The_developers_panel_appears_only_with_the_debug_option()
    {
        Assert.False(Options.Read([], TextWriter.Null, out _)!.IsDebug);
        Assert.Equal(
            (true, null),
            Options.Read(["--debug", "--scene", "Widgets"], TextWriter.Null, out _) is { } options
                ? (options.IsDebug, options.Step)
                : default);
    }

    [Theory]
    [InlineData("--unknown")]
    [InlineData("--data")]
    [InlineData("--size", "big")]
    [InlineData("--size", "1280x")]
    [InlineData("--size", "-5x720")]
    [InlineData("--size", "99999999x720")]
    [InlineData("--scene", "Moon")]
    [InlineData("--after", "soon")]
    [InlineData("--after", "-1")]
    [InlineData("--debug", "moon")]
    public void A_wrong_command_line_is_explained_in_one_line(params string[] arguments)
    {
        var errors = new StringWriter();
        Assert.Null(Options.Read(arguments, errors, out int exitCode));
        Assert.Equal(2, exitCode);
        Assert.Single(errors.ToString().Trim().Split('\n'));
    }
}
