using System.Numerics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Adds what a push has given.</summary>
public sealed class ApplyPushVelocity : MovementModificator
{
    Vector3 given;

    public required PushModule pushModule;

    /// <summary>A body in the air keeps its velocity, and with it what it was given before: only a new push changes it.</summary>
    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        var push = pushModule.PushVelocity;
        if (given == default || groundChecker.IsGrounded())
            velocity += push;
        else if (push.LengthSquared() > given.LengthSquared())
            velocity += push - given;
        given = push;
    }

    public override void AfterVelocityUpdate() { }
}
