using System.Linq;
using Dunefall.Game.Spare.Motion.Routes;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class RouteTests : OnStage
{
    readonly WaypointsManager route = new();
    readonly SceneObject cart = new("Cart");

    void Begin(params float[] places)
    {
        var root = new SceneObject("Route") { route };
        foreach (float x in places)
            root.Add(new SceneObject("Point", at: new Vector3(x, 0, 0)) { new Waypoint() });
        stage.Add(root);
        stage.Add(cart);
        stage.Frames();
    }

    [Fact]
    public void A_unit_is_led_from_waypoint_to_waypoint_until_the_end_of_the_route()
    {
        Begin(0, 4, 8);
        Assert.Equal(["Waypoint 1", "Waypoint 2", "Waypoint 3"],
            route.waypoints.Select(static one => one.sceneObject.name));
        cart.transform.Position = new Vector3(1, 0, 0);
        var unit = route.AddUnit(cart, new Vector3(0, 0, 1));
        Assert.Equal((new Vector3(4, 0, 1), route.waypoints[1]),
            (unit.GetCurrentPosition(), route.GetNextWaypoint(unit)));
        cart.transform.Position = unit.pointPosition;
        stage.Run(0.1);
        // Without a trigger radius, the unit never reaches its waypoint.
        Assert.Equal(4, unit.pointPosition.X);
        unit.radiusTrigger = 0.5f;
        stage.Run(0.1);
        Assert.Equal(8, unit.pointPosition.X);
        Assert.False(unit.endWay);
        cart.transform.Position = unit.pointPosition;
        stage.Run(0.2);
        Assert.True(unit.endWay);
        Assert.Single(stage.Told, "Cart end way.");
    }

    [Fact]
    public void A_curved_route_has_points_between_its_waypoints_and_adapts_to_them()
    {
        route.useCurvedPath = true;
        Begin(0, 1);
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1], route.waypointsSegments.Select(static point => point.X));
        route.waypoints[1].transform.Position = new Vector3(2, 0, 0);
        stage.Frames();
        Assert.Equal(9, route.waypointsSegments.Count);
        route.waypoints[1].sceneObject.Destroy();
        stage.Frames();
        Assert.Equal((1, 1), (route.waypoints.Count, route.waypointsSegments.Count));
    }

    [Fact]
    public void A_unit_beyond_the_route_heads_for_its_end_and_a_unit_can_join_without_a_target()
    {
        Begin(0, 4, 8);
        cart.transform.Position = new Vector3(20, 0, 0);
        Assert.Equal(8, route.AddUnit(cart).pointPosition.X);
        Assert.Equal(Vector3.Zero, route.AddUnit(new SceneObject("Other"), notSetWaypoint: true).pointPosition);
        Assert.Null(route.GetUnit(new SceneObject("Stranger")));
    }
}
