using System.Linq;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Upgrades.Buildings;
using Xunit;

namespace Dunefall.Game.Tests.Motion;

public sealed class PropTests : OnStage
{
    static readonly Template peg = new("Peg", static () => new SceneObject());

    [Fact]
    public void Objects_around_a_place_are_restored_in_the_same_order()
    {
        var fence =
            new ObjectPlacement { gridDimensions = (3, 4), objectWidth = 2, objectTemplate = peg, leftOffset = 0.5f };
        var place = new SceneObject("Fence", at: new Vector3(5, 0, 5)) { fence };
        fence.PlaceObjects();
        fence.UpdatePoints();
        Assert.Equal(10, fence.points.Count);
        Assert.DoesNotContain(fence.points, static point => point.localPos is { X: 0, Z: > -2 and < 2 });
        Assert.Equal(-2.5f, fence.points.Min(static point => point.localPos.Z), 1e-4f);
        // From the second point on, the points lead around the place in one direction.
        var turns =
            fence.points.Skip(1).Select(static point => MathF.Atan2(point.localPos.X, point.localPos.Z)).ToArray();
        Assert.Equal(turns.OrderDescending(), turns);

        stage.Add(place);
        fence.PlaceObjects();
        fence.PlaceObjects();
        Assert.Equal(fence.points.Select(static point => point.localPos),
            place.transform.Children.ToArray().Select(static one => one.LocalPosition));

        fence.points = [];
        fence.PlaceObjects();
        Assert.Equal(0, place.transform.Children.Length);
    }

    [Theory]
    [InlineData(4, 1, 8), InlineData(1, 1.5f, 2), InlineData(1, 2.5f, 4)]
    public void Grass_appears_in_a_growing_circle(int density, float more, int count)
    {
        var meadow = stage.Add(new SpawnObjectsRadial { density = density, objects = [peg] });
        meadow.Spawn(more);
        float[] radii = [.. meadow.transform.Children.ToArray().Select(static one => one.LocalPosition.Length())];
        Assert.Equal(count, radii.Length);
        for (int i = 0; i < count; i++)
            Assert.Equal(1 + more * i / count, radii[i], 1e-4f);
        Assert.Equal(1 + more, meadow.lastRadius, 1e-4f);
        stage.Run(0.15);
        Assert.NotEqual(Vector3.Zero, meadow.transform.Children[0].LocalScale);
        Assert.Equal(Vector3.Zero, meadow.transform.Children[^1].LocalScale);
    }

    [Fact]
    public void The_gates_shut_at_once_and_swing_open_gradually()
    {
        SceneObject right = new("Right");
        SceneObject left = new("Left");
        right.transform.LocalEulerAngles = new Vector3(-90, 100, 0);
        left.transform.LocalEulerAngles = new Vector3(-90, -100, 0);
        var gates = new StartGates
        {
            rightGate = right, leftGate = left, openValue = 100, openSpeed = 0.5f, openEase = Curve.Linear(0, 0, 1, 1)
        };
        stage.Add(new SceneObject("Gates") { gates, right, left });
        gates.InstaCloseGate();
        Assert.Equal((0, 0), (Yaw(right), Yaw(left)));
        gates.OpenGates();
        stage.Run(0.6);
        Assert.Equal((100, 260), (Yaw(right), Yaw(left)));
    }

    static float Yaw(SceneObject gate) => MathF.Round(gate.transform.EulerAngles.Y, 2) % 360;
}
