namespace Dunefall.Game.Motion.Movement;

/// <summary>Lets the player steer a character where there is no ground, for example in water.</summary>
public sealed class EnableFlyMovement : MovementModificator
{
    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        if (!groundChecker.IsGrounded())
            velocity = engine.GetDesiredVelocity();
    }

    public override void AfterVelocityUpdate() { }
}
