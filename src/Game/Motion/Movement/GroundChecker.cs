using Dunefall.Engine.Physics;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Checks whether a character stands on the ground, and how steep the ground is.</summary>
public sealed class GroundChecker : Component
{
    const float SlopeReachMetres = 3;

    /// <summary>A point at the character's feet.</summary>
    public required Transform checkGroundPivot;
    public LayerMask groundLayer = LayerMask.Of(Layers.Floor);
    public bool checkGroundAngle;
    public float ovelapGroundRadius = 0.5f;

    /// <summary>Rotation from level ground to the slope that was measured last.</summary>
    public Quaternion GroundAngle { get; private set; }

    protected override void OnStep()
    {
        if (!checkGroundAngle)
            return;
        if (PhysicsWorld.Raycast(checkGroundPivot.Position + Vector3.UnitY, -Vector3.UnitY, out var hit,
            SlopeReachMetres, groundLayer))
            GroundAngle = Angles.FromTo(Vector3.UnitY, hit.Normal);
    }

    public bool IsGrounded() => HasGroundCollision(ovelapGroundRadius);

    public bool HasGroundCollision(float radius) =>
        Enabled && PhysicsWorld.IsAnyInSphere(checkGroundPivot.Position, radius, groundLayer);
}
