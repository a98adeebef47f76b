using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>A segment of a zone on the ring. The first one of a zone holds the others.</summary>
public sealed class CatchZone : Component
{
    const float FadeSeconds = 0.35f;
    const float SwellSeconds = 0.2f;
    const float SwellSize = 1.4f;

    /// <summary>The ends of its arc, the one that an arrow meets first and the other.</summary>
    public required Transform min;
    public required Transform max;
    public required CanvasGroup canvas;

    readonly List<CatchZone> childZones = [];
    CatchZone? parentZone;
    ZoneParent holder = null!;

    protected override void OnCreate() => holder = GetInParents<ZoneParent>()!;

    protected override void OnDestroy()
    {
        Tweening.KillOf(canvas);
        Tweening.KillOf(transform);
    }

    /// <summary>With the right side of the arrow. When it points in here, the whole zone goes.</summary>
    public bool ArrowCheck(Vector3 direction)
    {
        if (Vector3.Dot(direction, WayTo(min)) >= 0 || Vector3.Dot(direction, WayTo(max)) <= 0)
            return false;
        RemoveZone();
        return true;
    }

    public void RemoveZone()
    {
        if (parentZone is not null)
        {
            parentZone.RemoveZone();
            return;
        }
        foreach (var child in childZones)
            child.Vanish();
        Vanish();
    }

    public void AddLenght(CatchZone zone)
    {
        zone.SetParentZone(this);
        childZones.Add(zone);
    }

    public void SetParentZone(CatchZone zone) => parentZone = zone;

    /// <summary>Not an angle: the z of its quaternion.</summary>
    public float GetRotation() => transform.Rotation.Z;

    void Vanish()
    {
        holder.RemoveZone(this);
        canvas.TweenAlpha(0, FadeSeconds);
        transform.TweenScale(SwellSize, SwellSeconds).SetLoops(2, LoopMode.Yoyo)
            .OnComplete(() => sceneObject.Destroy());
    }

    Vector3 WayTo(Transform end)
    {
        var way = end.Position - transform.Position;
        return way.Length() > 0.00001f ? Vector3.Normalize(way) : Vector3.Zero;
    }
}
