using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Fishing;

/// <summary>One segment of a zone on the fishing ring. The first segment of a zone holds the others.</summary>
public sealed class CatchZone : Component
{
    const float FadeSeconds = 0.35f;
    const float SwellSeconds = 0.2f;
    const float SwellScale = 1.4f;

    /// <summary>The end of the segment that the arrow reaches first.</summary>
    public required Transform min;
    /// <summary>The end of the segment that the arrow reaches last.</summary>
    public required Transform max;
    public required CanvasGroup canvas;

    readonly List<CatchZone> childZones = [];
    CatchZone? parentZone;
    ZoneParent Holder => field ??= GetInParents<ZoneParent>()!;

    protected override void OnDestroy()
    {
        Tweening.KillOf(canvas);
        Tweening.KillOf(transform);
    }

    /// <summary>Removes the whole zone and returns true if the arrow points at this segment.
    /// <paramref name="direction"/> is the arrow's right side.</summary>
    public bool ArrowCheck(Vector3 direction)
    {
        if (Vector3.Dot(direction, DirectionTo(min)) >= 0 || Vector3.Dot(direction, DirectionTo(max)) <= 0)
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

    /// <summary>Returns the z component of the rotation's quaternion, which isn't an angle.</summary>
    public float GetRotation() => transform.Rotation.Z;

    void Vanish()
    {
        Holder.RemoveZone(this);
        canvas.TweenAlpha(0, FadeSeconds);
        transform.TweenScale(SwellScale, SwellSeconds).SetLoops(2, LoopMode.Yoyo)
            .OnComplete(() => sceneObject.Destroy());
    }

    Vector3 DirectionTo(Transform end)
    {
        var offset = end.Position - transform.Position;
        return offset.Length() > 0.00001f ? Vector3.Normalize(offset) : Vector3.Zero;
    }
}
