/*
 * Moves an object one unit per frame and checks that its trail keeps just the points of the last
 * 0.1 s.
 */
using Dunefall.Engine.Drawing;
using Xunit;

namespace Dunefall.Engine.Tests.Drawing;

public class TrailTests
{
    [Fact]
    public void A_trail_shows_where_its_object_was_in_the_last_moments()
    {
        using var stage = new Stage();
        var trail = stage.Add(new TrailRenderer { time = 0.1f });
        for (int i = 1; i <= 30; i++)
        {
            trail.transform.Position = new Vector3(i, 0, 0);
            stage.Frames();
        }
        Assert.Equal(new Vector3(30, 0, 0), trail.Points[^1].Place);
        Assert.InRange(trail.Points[0].Place.X, 23, 25);
        Assert.InRange(trail.Bounds.Size.X, 5, 8);

        // Without emission the jump to the origin adds no point, and the old ones vanish as they
        // age.
        trail.emitting = false;
        trail.transform.Position = Vector3.Zero;
        stage.Frames(3);
        Assert.Equal(new Vector3(30, 0, 0), trail.Points[^1].Place);
        stage.Run(0.1);
        Assert.Equal(0, trail.Points.Length);
    }
}
