namespace Dunefall.Game.Spare.Motion.Routes;

/// <summary>An object on a route, and where it has to go next.</summary>
public sealed class ConnectedUnit
{
    public required SceneObject unit;

    /// <summary>Metres from a point at which the unit has reached it. With 0, it never does.</summary>
    public float radiusTrigger;

    /// <summary>Index of the waypoint that follows the one to which the unit is going.</summary>
    public int waypointNumber;
    public int segmentNumber;
    public Waypoint? waypoint;

    /// <summary>Distance and direction from the route that the unit keeps on its way.</summary>
    public Vector3 offset;
    public Vector3 pointPosition;
    public Vector3 segmentPosition;
    public bool endWay;

    public Vector3 GetCurrentPosition() =>
        WaypointsManager.Instance is { useCurvedPath: true } ? segmentPosition : pointPosition;
}
