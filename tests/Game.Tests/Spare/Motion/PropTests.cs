using Dunefall.Engine.Drawing;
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

    [Fact]
    public void A_curve_whose_shape_is_fixed_moves_along_with_its_object()
    {
        var line = new LineView();
        var end = new SceneObject("End", at: new Vector3(1, 0, 0));
        var curve = new CurvedLineRenderer
        {
            lineRenderer = line, linePoints = [new SceneObject("Start").transform, end.transform], realtimeMode = true
        };
        var rope = stage.Add(new SceneObject("Rope") { line, curve });
        curve.BakeMeshRuntime();
        end.transform.Position = Vector3.Zero;
        rope.transform.Position = new Vector3(0, 2, 0);
        rope.transform.EulerAngles = new Vector3(0, 90, 0);
        stage.Frames(2);
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 2, -1), line.points[^1]), 1e-4f);
    }
}
