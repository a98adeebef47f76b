using System.IO;
using Xunit;

namespace Dunefall.Tests;

public class OptionsTests
{
    [Fact]
    public void Everything_can_be_told_on_the_command_line()
    {
        var options = Options.Read(["--data", "saves", "--size", "828x1792", "--scene", "Widgets", "--picture", "a.png", "--after", "2.5"], TextWriter.Null, out int exitCode);
        Assert.Equal(new Options("saves", 828, 1792, "Widgets", "a.png", 2.5), options);
        Assert.Equal(0, exitCode);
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
    public void What_can_not_be_taken_is_told_in_one_line(params string[] arguments)
    {
        var errors = new StringWriter();
        Assert.Null(Options.Read(arguments, errors, out int exitCode));
        Assert.Equal(2, exitCode);
        Assert.Single(errors.ToString().Trim().Split('\n'));
    }
}
