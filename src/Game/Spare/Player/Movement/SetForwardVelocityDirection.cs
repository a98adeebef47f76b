using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Spare.Player.Movement;

/// <summary>Makes a character move where <see cref="fowardAnchor"/> points, however it is steered.</summary>
public sealed class SetForwardVelocityDirection : MovementModificator
{
    public required Transform fowardAnchor;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        float speed = new Vector2(velocity.X, velocity.Z).Length();
        var forward = fowardAnchor.Forward;
        (velocity.X, velocity.Z) = (speed * forward.X, speed * forward.Z);
    }

    public override void AfterVelocityUpdate() { }
}
