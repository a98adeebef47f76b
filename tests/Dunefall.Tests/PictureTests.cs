using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Engine.Running;
using Raylib_cs;
using Xunit;

namespace Dunefall.Tests;

public class PictureTests
{
    [Fact]
    public void Every_picture_that_the_ground_is_painted_from_can_be_read()
    {
        var problems = new List<string>();
        Action<LogLevel, string> note = (_, text) => problems.Add(text);
        Log.Written += note;
        foreach (var (name, isSmooth) in LandPainter.layers)
            Raylib.UnloadImage(Pictures.Read(name, isSmooth));
        Log.Written -= note;
        Assert.Empty(problems);
    }
}
