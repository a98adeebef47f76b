using Dunefall.Game.Spare.Motion.Props;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class PropTests : OnStage
{
    [Theory]
    [InlineData(0.29f, 2), InlineData(0.301f, 3), InlineData(0.601f, 5)]
    public void A_smoothed_line_has_points_at_about_the_requested_distance(float length, int count)
    {
        var line = LineSmoother.SmoothLine([default, new Vector3(length, 0, 0)], 0.15f);
        Assert.Equal(count, line.Count);
        Assert.Equal(length / (count - 1), line[1].X, 1e-4f);
    }
}
