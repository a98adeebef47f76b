using System.Linq;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Landscape;
using Dunefall.Engine.Running;
using Dunefall.Interface;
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
    [Fact]
    public void No_pictogram_touches_the_border_of_its_picture()
    {
        const int side = 96;
        string[] all =
        [
            "gear", "map", "bag", "plus", "minus", "close", "check", "arrow", "enter", "play", "pause", "lock", "hand",
            "film", "clock", "search", "home", "skip", "star", "help", "bolt", "dune", "ribbon end"
        ];
        Assert.Empty(all.Where(static name =>
        {
            byte[] pixels = Pictograms.Paint(name, side);
            return Enumerable.Range(0, side * side).Any(i =>
                (i % side is 0 or side - 1 || i / side is 0 or side - 1) && pixels[4 * i + 3] > 0);
        }));
    }
}
