using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Routes;

/// Somebody on a route, and where he is to go next.
public sealed class ConnectedUnit
{
    public required SceneObject unit;

    /// So near to a point he has reached it, in metres; with 0 never.
    public float radiusTrigger;

    /// Of the waypoint after the one he heads for.
    public int waypointNumber;
    public int segmentNumber;
    public Waypoint? waypoint;

    /// He keeps that far beside the route.
    public Vector3 offset;
    public Vector3 pointPosition, segmentPosition;
    public bool endWay;

    public Vector3 GetCurrentPosition() => WaypointsManager.Instance is { useCurvedPath: true } ? segmentPosition : pointPosition;
}
