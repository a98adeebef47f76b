using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Spare.Core.Collections;
using Dunefall.Game.Spare.Core.Geometry;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class UtilitiesTests : OnStage
{
    [Theory]
    [InlineData(50, 20, 80, 50)]
    [InlineData(10, 20, 80, 20)]
    [InlineData(100, 20, 80, 80)]
    [InlineData(0, 330, 30, 0)]
    [InlineData(40, 330, 30, 30)]
    [InlineData(-40, -30, 30, 330)]
    public void Angles_are_limited_to_an_arc(float angle, float min, float max, float expected) =>
        Assert.Equal(expected, RotationUtilities.ClampAngle(angle, min, max), 1e-3);

    [Fact]
    public void Turning_takes_the_shorter_way_and_stops_while_the_game_is_paused()
    {
        stage.Frames();
        Vector3 velocity = default;
        Vector3 euler = new(0, 350, 0);
        for (int i = 0; i < 10; i++)
        {
            var next = VectorUtilities.SmoothDampEulerAngle(euler, new Vector3(0, 10, 0), ref velocity, 0.1f);
            Assert.True(next.Y > euler.Y);
            euler = next;
        }
        GameTime.timeScale = 0;
        stage.Frames();
        Assert.Equal(euler, VectorUtilities.SmoothDampEulerAngle(euler, new Vector3(0, 10, 0), ref velocity, 0.1f));
        Assert.False(velocity.IsVectorHasNaN());
    }

    [Fact]
    public void A_visible_point_lies_on_the_same_side_of_all_planes_of_a_frustum()
    {
        var planes = VectorUtilities.CalculateFrustum(new Vector3(1, 2, 3), Vector3.UnitX, 1, 1.5f, 20);
        var sides = planes.Select(p => MathF.Sign(Plane.DotCoordinate(p, new Vector3(11, 2, 3))));
        Assert.Single(sides.Distinct());
        foreach (var outside in (Vector3[])[new(0, 2, 3), new(22, 2, 3), new(11, 12, 3), new(11, 2, -9)])
            Assert.Equal(2, planes.Select(p => MathF.Sign(Plane.DotCoordinate(p, outside))).Distinct().Count());
    }

    [Fact]
    public void The_nearest_point_on_a_line_lies_between_its_ends()
    {
        var start = new Vector3(1, 0, 0);
        var end = new Vector3(3, 0, 0);
        Assert.Equal(new Vector3(2, 0, 0), VectorUtilities.NearestPointOnFiniteLine(start, end, new Vector3(2, 5, 1)));
        Assert.Equal(end, VectorUtilities.NearestPointOnFiniteLine(start, end, new Vector3(9, 5, 1)));
        Assert.Equal(start, VectorUtilities.NearestPointOnFiniteLine(start, start, end));
    }

    [Fact]
    public void A_smoothed_line_passes_through_its_original_points()
    {
        Vector3[] corners = [new(0, 0, 0), new(4, 0, 0), new(4, 0, 4)];
        var line = VectorExtensions.SmoothLine(corners, 1);
        Assert.Equal(9, line.Length);
        Assert.Equal((corners[0], corners[1], corners[2]), (line[0], line[4], line[8]));
        Assert.Equal(corners, VectorExtensions.SmoothLine(corners, 0));
        Assert.Equal(corners[..1], VectorExtensions.SmoothLine(corners[..1], 1));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1.5f, 1)]
    [InlineData(3.5f, -1)]
    [InlineData(-1, -1)]
    public void A_value_is_found_in_the_range_that_contains_it(float value, int range)
    {
        Assert.Equal(range >= 0, value.WithinIncrementalRange([1, 2], out int found));
        Assert.Equal(range, found);
    }

    [Fact]
    public void A_resized_array_keeps_all_elements_that_fit()
    {
        int[,] grid = { { 1, 2, 3 }, { 4, 5, 6 }, { 7, 8, 9 } };
        Utilities.ResizeTwoDimArrayWithElements(ref grid, 2, 4);
        Assert.Equal(new[,] { { 1, 2, 3, 0 }, { 4, 5, 6, 0 } }, grid);
    }

    [Fact]
    public void A_shuffle_keeps_all_elements_and_can_be_repeated_with_its_seed()
    {
        List<int> sorted = [.. Enumerable.Range(0, 50)];
        var first = new List<int>(sorted).Shuffle(7);
        Assert.Equal(first, new List<int>(sorted).Shuffle(7));
        Assert.NotEqual(first, new List<int>(sorted).Shuffle(8));
        Assert.NotEqual(sorted, sorted.ShuffleCopy(false));
        Assert.Equal(sorted, first.Order());
        Assert.Null(new List<string>().PickRandom());
    }

    [Fact]
    public void Destroyed_keys_can_be_removed_from_a_dictionary()
    {
        var rock = stage.Add(new SceneObject("rock"));
        var palm = stage.Add(new SceneObject("palm"));
        var places = new Dictionary<SceneObject, int> { [rock] = 1, [palm] = 2 };
        Assert.False(places.HasNullKeys());
        rock.Destroy();
        stage.Frames();
        Assert.True(places.HasNullKeys());
        places.RemoveNullKeys();
        Assert.Equal([palm], places.Keys);
    }

    [Fact]
    public void An_object_that_flies_to_a_moving_target_ends_on_it()
    {
        var coin = stage.Add(new SceneObject("coin"));
        var hero = stage.Add(new SceneObject("hero", at: new(4, 0, 0)));
        coin.transform.MoveToTransform(hero.transform, Vector3.UnitY, 0.5f, jumpHeight: 2).SetEase(Ease.Linear);
        stage.Run(seconds: 0.25);
        Assert.Equal(2.5f, coin.transform.Position.Y, 0.1);
        hero.transform.Position = new(0, 0, 9);
        stage.Run(seconds: 0.3);
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 1, 9), coin.transform.Position), 1e-4);
    }
}
