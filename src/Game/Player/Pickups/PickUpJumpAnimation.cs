using Dunefall.Engine.Physics;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Throws a pickup to the ground. It can be collected a moment after it has landed.</summary>
public sealed class PickUpJumpAnimation(Component origin, Collider? collider, LayerMask groundMask)
{
    const float SecondsToUpright = 0.3f;
    const float SecondsUntilCollectable = 0.25f;
    const float GroundReachMetres = 2;

    public void Play(Vector3 target, ResourceJumpSettings settings) =>
        JumpToPointAndEnableInteraction(target, settings, alingWithGround: true);

    public void JumpToPointAndEnableInteraction(Vector3 point, ResourceJumpSettings settings, bool alingWithGround)
    {
        var transform = origin.transform;
        transform.SetParent(null);
        SetCollectable(false);
        transform.TweenRotate(new Vector3(0, Angles.ToEuler(Angles.Look(transform.Forward with { Y = 0 })).Y, 0),
            SecondsToUpright);
        if (alingWithGround
            && PhysicsWorld.Raycast(point, -Vector3.UnitY, out var ground, GroundReachMetres, groundMask))
            point = ground.Point;
        transform.TweenJump(point, settings.JumpHeight, hops: 1, settings.Duration).SetEase(settings.DropCurve)
            .OnComplete(() => origin.DelayCall(SecondsUntilCollectable, () => SetCollectable(true)));
    }

    void SetCollectable(bool isCollectable)
    {
        if (collider != null)
            collider.Enabled = isCollectable;
    }
}
