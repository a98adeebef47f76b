using System.Numerics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Pulls a character down, on the ground much harder, so that it doesn't hop off slopes.</summary>
public sealed class CustomGravityModificator : MovementModificator
{
    public float gravity = -10;
    public float gravityOnGround = -50;

    public override void PreVelocityUpdate(ref Vector3 velocity) =>
        velocity.Y += GameTime.stepTime * (groundChecker.IsGrounded() ? gravityOnGround : gravity);

    public override void AfterVelocityUpdate() { }
}
