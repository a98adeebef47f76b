namespace Dunefall.Game.Spare.Motion.Routes;

/// <summary>A point of a route. The route adapts when the point is moved.</summary>
public sealed class Waypoint : Component
{
    Vector3 lastPosition;

    public WaypointsManager? currentManager { get; internal set; }

    public Vector3 GetPosition() => transform.Position;

    protected override void OnEnable() => lastPosition = GetPosition();

    protected override void Update()
    {
        if (GetPosition() == lastPosition)
            return;
        lastPosition = GetPosition();
        currentManager?.OnWaypointMoved();
    }

    protected override void OnDestroy() => WaypointsManager.Instance?.RemoveWaypoint(this);
}
