using System.Numerics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Lets the input steer where there is no ground, as in water.</summary>
public sealed class EnableFlyMovement : MovementModificator
{
    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        if (!groundChecker.IsGrounded())
            velocity = engine.GetDesiredVelocity();
    }

    public override void AfterVelocityUpdate() { }
}
