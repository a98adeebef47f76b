using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Pulls a character down. On the ground the pull is much stronger, so that the character doesn't lift off
/// where a slope begins.</summary>
public sealed class CustomGravityModificator : MovementModificator
{
    /// <summary>Acceleration in metres per second squared.</summary>
    public float gravity = -10;
    public float gravityOnGround = -50;

    public override void PreVelocityUpdate(ref Vector3 velocity) =>
        velocity.Y += GameTime.stepTime * (groundChecker.IsGrounded() ? gravityOnGround : gravity);

    public override void AfterVelocityUpdate() { }
}
