using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Spare.Motion.Routes;

/// <summary>A route through the waypoints below its object. It tells each unit on the route where to go next, but the
/// unit has to move by itself.</summary>
public sealed class WaypointsManager : Component
{
    const float SegmentMetres = 0.25f;

    static WaypointsManager() => ProcessState.OnReset(() => Instance = null);

    /// <summary>The route of the current scene.</summary>
    public static WaypointsManager? Instance { get; private set; }

    /// <summary>Rounds the route off instead of leading straight from one waypoint to the next.</summary>
    public bool useCurvedPath;

    /// <summary>Raised in every physics step for each unit that hasn't reached the end.</summary>
    public event Action<ConnectedUnit>? OnWaypointMove;
    public event Action<ConnectedUnit>? OnWaypoint;
    public event Action<ConnectedUnit>? OnSegment;
    public event Action<ConnectedUnit>? OnEndWay;

    public List<ConnectedUnit> connectedUnits { get; } = [];
    public List<Waypoint> waypoints { get; private set; } = [];
    public List<Vector3> waypointsSegments { get; } = [];

    protected override void OnCreate()
    {
        Instance = this;
        UpdateWaypoints();
    }

    protected override void OnStart()
    {
        OnWaypoint += SetNextWaypoint;
        if (useCurvedPath)
            OnSegment += SetNextSegment;
        OnEndWay += static unit =>
        {
            unit.endWay = true;
            Log.Message($"{unit.unit.name} end way. It has come to the last point of its route.");
        };
    }

    protected override void OnStep()
    {
        for (int i = 0; i < connectedUnits.Count; i++)
            if (!connectedUnits[i].endWay)
                Follow(connectedUnits[i]);
    }

    protected override void OnDestroy()
    {
        if (Instance == this)
            Instance = null;
    }

    /// <summary>Adds an object to the route. It begins with the nearest of those waypoints that are farther along than
    /// the object itself. The caller has to set its <see cref="ConnectedUnit.radiusTrigger"/>.</summary>
    public ConnectedUnit AddUnit(SceneObject unitObject, Vector3? offsetPoint = null, bool notSetWaypoint = false)
    {
        // An object that is already beyond the last waypoint goes there.
        var start = GetStartWaypoint(unitObject.transform) ?? waypoints[^1];
        var unit = new ConnectedUnit
        {
            unit = unitObject, waypoint = start, waypointNumber = GetIndexWaypoint(start),
            offset = offsetPoint ?? Vector3.Zero
        };
        connectedUnits.Add(unit);
        if (notSetWaypoint)
            return unit;
        SetNextWaypoint(unit);
        if (useCurvedPath)
            SetNextSegment(unit);
        return unit;
    }

    public ConnectedUnit? GetUnit(SceneObject unitObject) => connectedUnits.Find(one => one.unit == unitObject);

    public void SetOffset(ConnectedUnit unit, Vector3 offset) => unit.offset = offset;
    public void SetPointPosition(ConnectedUnit unit, Vector3 point) => unit.pointPosition = point;

    public void SetNextWaypoint(ConnectedUnit unit)
    {
        if (unit.waypointNumber >= waypoints.Count)
        {
            OnEndWay?.Invoke(unit);
            return;
        }
        unit.waypoint = waypoints[unit.waypointNumber++];
        unit.pointPosition = unit.waypoint.GetPosition() + unit.offset;
    }

    public void SetNextSegment(ConnectedUnit unit)
    {
        if (unit.segmentNumber < waypointsSegments.Count - 1)
            unit.segmentPosition = waypointsSegments[++unit.segmentNumber] + unit.offset;
    }

    /// <summary>Returns the nearest of those waypoints that are farther from the start of the route than the target.
    /// Returns null if there are none.</summary>
    public Waypoint? GetStartWaypoint(Transform target)
    {
        var beginning = waypoints[0].GetPosition();
        float reached = Vector3.Distance(beginning, target.Position);
        float least = float.PositiveInfinity;
        Waypoint? nearest = null;
        foreach (var one in waypoints)
        {
            float distance = Vector3.Distance(one.GetPosition(), target.Position);
            if (Vector3.Distance(beginning, one.GetPosition()) > reached && distance < least)
            {
                nearest = one;
                least = distance;
            }
        }
        return nearest;
    }

    /// <summary>Returns −1 if the waypoint isn't on the route.</summary>
    public int GetIndexWaypoint(Waypoint waypoint) => waypoints.IndexOf(waypoint);

    /// <summary>Returns the waypoint to which the unit is going.</summary>
    public Waypoint GetNextWaypoint(ConnectedUnit unit) => waypoints[unit.waypointNumber - 1];

    public void UpdateWaypoints()
    {
        waypoints = GetAllInChildren<Waypoint>(includeInactive: true);
        for (int i = 0; i < waypoints.Count; i++)
        {
            waypoints[i].sceneObject.name = $"Waypoint {i + 1}";
            waypoints[i].currentManager = this;
        }
        UpdateSegments();
    }

    public void UpdateSegments()
    {
        waypointsSegments.Clear();
        foreach (var one in waypoints)
            waypointsSegments.Add(one.GetPosition());
        if (!useCurvedPath)
            return;
        var line = waypointsSegments.GetCurvedPath(SegmentMetres);
        waypointsSegments.Clear();
        waypointsSegments.AddRange(line);
    }

    public void RemoveWaypoint(Waypoint waypoint)
    {
        if (waypoints.Remove(waypoint))
            UpdateSegments();
    }

    public void OnWaypointMoved() => UpdateSegments();

    void Follow(ConnectedUnit unit)
    {
        OnWaypointMove?.Invoke(unit);
        var position = unit.unit.transform.Position;
        if (Vector3.Distance(position, unit.pointPosition) < unit.radiusTrigger)
            OnWaypoint?.Invoke(unit);
        if (useCurvedPath && Vector3.Distance(position, unit.segmentPosition) < unit.radiusTrigger)
            OnSegment?.Invoke(unit);
    }
}
