using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Sand;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Throws a pickup to the ground. It can be collected a moment after it has landed.</summary>
public sealed class PickUpJumpAnimation(Component origin, Collider? collider, LayerMask groundMask)
{
    const float SecondsToUpright = 0.3f;
    const float SecondsUntilCollectable = 0.25f;
    const float GroundReachMetres = 2;

    /// <summary>Height above the landing place at which a pickup can't fly over walls.</summary>
    const float WallMetres = 1;

    /// <summary>Distance from a wall at which a pickup lands, so that its model doesn't touch the wall.</summary>
    const float MetresBeforeWall = 0.4f;

    public void Play(Vector3 target, ResourceJumpSettings settings) =>
        JumpToPointAndEnableInteraction(target, settings, alignWithGround: true);

    public void JumpToPointAndEnableInteraction(Vector3 point, ResourceJumpSettings settings, bool alignWithGround)
    {
        var transform = origin.transform;
        transform.SetParent(null);
        SetCollectable(false);
        transform.TweenRotate(new Vector3(0, Angles.ToEuler(Angles.Look(transform.Forward with { Y = 0 })).Y, 0),
            SecondsToUpright);
        point = SwimmingPool.Ashore(BeforeDune(transform.Position, BeforeWall(transform.Position, point)));
        if (alignWithGround
            && PhysicsWorld.Raycast(point, -Vector3.UnitY, out var ground, GroundReachMetres, groundMask))
            point = ground.Point;
        transform.TweenJump(point, settings.JumpHeight, hops: 1, settings.Duration).SetEase(settings.DropCurve)
            .OnComplete(() => origin.DelayCall(SecondsUntilCollectable, () => SetCollectable(true)));
    }

    /// <summary>Returns the place where a pickup lands that is thrown towards a point. That is before the first wall in
    /// its way, because the hero might have to walk far to get behind it.</summary>
    static Vector3 BeforeWall(Vector3 thrower, Vector3 point)
    {
        var offset = (point - thrower) with { Y = 0 };
        var start = point - offset;
        if (!PhysicsWorld.Raycast(start + new Vector3(0, WallMetres, 0), offset, out var wall,
            offset.Length() + MetresBeforeWall, LayerMask.Of(Layers.Wall)))
            return point;
        return start + Vector3.Normalize(offset) * MathF.Max(0, wall.Distance - MetresBeforeWall);
    }

    /// <summary>Returns the place where a pickup lands that would otherwise disappear under sand: as near to the point
    /// as possible, on the way from the thrower.</summary>
    static Vector3 BeforeDune(Vector3 thrower, Vector3 point)
    {
        const float stepShare = 0.1f;
        var start = thrower with { Y = point.Y };
        for (float back = 0; back < 1; back += stepShare)
            if (SandPlaneGameplay.Over(Vector3.Lerp(point, start, back)) is null)
                return Vector3.Lerp(point, start, back);
        return point;
    }

    void SetCollectable(bool isCollectable)
    {
        if (collider != null)
            collider.Enabled = isCollectable;
    }
}
