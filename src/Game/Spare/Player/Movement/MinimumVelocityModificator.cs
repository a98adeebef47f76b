using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Spare.Player.Movement;

/// <summary>Raises the speed of a moving character to at least <see cref="MinMagnitude"/>, in metres per
/// second.</summary>
public sealed class MinimumVelocityModificator : MovementModificator
{
    public float MinMagnitude;

    public override void PreVelocityUpdate(ref Vector3 velocity)
    {
        var level = new Vector2(velocity.X, velocity.Z);
        float length = level.Length();
        if (length >= MinMagnitude)
            return;
        level = length > 0.00001f ? level / length * MinMagnitude : Vector2.Zero;
        (velocity.X, velocity.Z) = (level.X, level.Y);
    }

    public override void AfterVelocityUpdate() { }
}
