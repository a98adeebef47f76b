using System.Numerics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Adds what a push has given.</summary>
public sealed class ApplyPushVelocity : MovementModificator
{
    public required PushModule pushModule;

    /// <summary>What of the body's velocity is push. Whoever goes on from that velocity takes it off first, or it would
    /// add up.</summary>
    public Vector3 Given { get; private set; }

    /// <summary>A body in the air keeps its velocity, and with it what it was given before: only a new push changes
    /// it.</summary>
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
