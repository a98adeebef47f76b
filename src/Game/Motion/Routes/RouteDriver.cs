using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Motion.Routes;

/// <summary>Drives its object along the scene's route, round after round.</summary>
public sealed class RouteDriver : Component
{
    /// <summary>Metres and degrees per second.</summary>
    public float speed = 2;
    public float turning = 120;

    /// <summary>So near to a point it heads for the next one.</summary>
    public float reach = 0.4f;

    /// <summary>Heard as long as it drives.</summary>
    public AudioSource? sound;

    WaypointsManager route = null!;
    ConnectedUnit unit = null!;

    protected override void OnStart()
    {
        route = WaypointsManager.Instance!;
        unit = route.AddUnit(sceneObject);
        unit.radiusTrigger = reach;
        sound?.Play();
    }

    protected override void OnStep()
    {
        if (unit is null)
            return;
        if (unit.endWay)
            BeginAnew();
        var way = (unit.GetCurrentPosition() - transform.Position) with { Y = 0 };
        if (way.LengthSquared() < 1e-6f)
            return;
        transform.Rotation = Angles.RotateTowards(transform.Rotation, Angles.Look(way), turning * GameTime.stepTime);
        transform.Position += Vector3.Normalize(way) * MathF.Min(speed * GameTime.stepTime, way.Length());
    }

    protected override void OnDestroy() => route?.connectedUnits.Remove(unit);

    void BeginAnew()
    {
        unit.waypointNumber = 0;
        unit.segmentNumber = 0;
        unit.endWay = false;
        route.SetNextWaypoint(unit);
        route.SetNextSegment(unit);
    }
}
