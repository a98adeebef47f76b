using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Motion.Routes;

/// <summary>A route through the waypoints below its object. It tells everybody on it where to go next; how he gets
/// there is his own affair.</summary>
public sealed class WaypointsManager : Component
{
    const float SegmentSize = 0.25f;

    static WaypointsManager() => ProcessState.OnReset(() => Instance = null);

    /// <summary>That of the scene.</summary>
    public static WaypointsManager? Instance { get; private set; }

    /// <summary>Leads along a soft line through the waypoints instead of straight from one to the next.</summary>
    public bool useCurvedPath;

    /// <summary>In every physics step, for each unit.</summary>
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
            Log.Message($"{unit.unit.name} end way.");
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

    /// <summary>Whoever joins heads for the waypoint nearest to him that lies farther along. His reach is still to be
    /// set.</summary>
    public ConnectedUnit AddUnit(SceneObject unitObject, Vector3? offsetPoint = null, bool notSetWaypoint = false)
    {
        // Beyond the last waypoint only the end is left.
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

    /// <summary>The nearest of those that lie farther from the beginning than he does; none for who is beyond them
    /// all.</summary>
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

    /// <summary>−1 when it isn't on the route.</summary>
    public int GetIndexWaypoint(Waypoint waypoint) => waypoints.IndexOf(waypoint);

    /// <summary>The one he heads for.</summary>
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
        var line = waypointsSegments.GetCurvedPath(SegmentSize);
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
