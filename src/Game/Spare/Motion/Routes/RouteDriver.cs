using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall.Game.Spare.Motion.Routes;

/// <summary>Drives its object round and round along the scene's route.</summary>
public sealed class RouteDriver : Component
{
    /// <summary>Speed in metres per second.</summary>
    public float speed = 2;

    /// <summary>Degrees by which the object turns per second.</summary>
    public float degreesPerSecond = 120;

    /// <summary>Metres from a waypoint at which the object heads for the next one.</summary>
    public float reach = 0.4f;

    /// <summary>Played while the object drives.</summary>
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
        var offset = (unit.GetCurrentPosition() - transform.Position) with { Y = 0 };
        if (offset.LengthSquared() < 1e-6f)
            return;
        transform.Rotation = Angles.RotateTowards(transform.Rotation, Angles.Look(offset),
            degreesPerSecond * GameTime.stepTime);
        transform.Position += Vector3.Normalize(offset) * MathF.Min(speed * GameTime.stepTime, offset.Length());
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
