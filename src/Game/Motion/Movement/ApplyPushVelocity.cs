namespace Dunefall.Game.Motion.Movement;

/// <summary>Adds the velocity of a push to that of a character.</summary>
public sealed class ApplyPushVelocity : MovementModificator
{
    public required PushModule pushModule;

    /// <summary>The part of the body's velocity that comes from the push. Code that continues from the body's velocity
    /// must subtract it first, or the push would be added again and again.</summary>
    public Vector3 Given { get; private set; }

    /// <summary>Adds the push. A body in the air keeps its velocity including the push, so there only a stronger push
    /// is added.</summary>
    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        var push = pushModule.PushVelocity;
        if (Given == default || groundChecker.IsGrounded())
            velocity += push;
        else if (push.LengthSquared() > Given.LengthSquared())
            velocity += push - Given;
        Given = push;
    }

    public override void AfterVelocityUpdate() { }
}
