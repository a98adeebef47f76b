using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Routes;

/// <summary>Somebody on a route, and where he is to go next.</summary>
public sealed class ConnectedUnit
{
    public required SceneObject unit;

    /// <summary>So near to a point he has reached it, in metres; with 0 never.</summary>
    public float radiusTrigger;

    /// <summary>Of the waypoint after the one he heads for.</summary>
    public int waypointNumber;
    public int segmentNumber;
    public Waypoint? waypoint;

    /// <summary>He keeps that far beside the route.</summary>
    public Vector3 offset;
    public Vector3 pointPosition;
    public Vector3 segmentPosition;
    public bool endWay;

    public Vector3 GetCurrentPosition() =>
        WaypointsManager.Instance is { useCurvedPath: true } ? segmentPosition : pointPosition;
}
