namespace Dunefall.Game.Motion.Movement;

/// <summary>Keeps a character from sinking below a certain height, for example while he swims.</summary>
public sealed class LimitMovementToPlaneXZ : MovementModificator
{
    const float ToleranceMetres = 0.01f;

    public float planePositionY;

    public override void PreVelocityUpdate(ref Vector3 velocity) { }

    public override void AfterVelocityUpdate()
    {
        var position = rg.Position;
        if (position.Y < planePositionY + ToleranceMetres)
        {
            rg.velocity = rg.velocity with { Y = 0 };
            position.Y = planePositionY;
        }
        rg.Position = position;
    }
}
