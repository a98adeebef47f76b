using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Feels whether there is ground at a character's feet, and how steep it is.</summary>
public sealed class GroundChecker : Component
{
    const float SlopeReach = 3;

    /// <summary>At the feet.</summary>
    public required Transform checkGroundPivot;
    public LayerMask groundLayer = LayerMask.Of(Layers.Floor);
    public bool checkGroundAngle;
    public float ovelapGroundRadius = 0.5f;

    /// <summary>From upright to the slope last measured.</summary>
    public Quaternion GroundAngle { get; private set; }

    protected override void OnStep()
    {
        if (!checkGroundAngle)
            return;
        if (PhysicsWorld.Raycast(checkGroundPivot.Position + Vector3.UnitY, -Vector3.UnitY, out var hit,
            SlopeReach, groundLayer))
            GroundAngle = Angles.FromTo(Vector3.UnitY, hit.Normal);
    }

    public bool IsGrounded() => HasGroundCollision(ovelapGroundRadius);

    public bool HasGroundCollision(float radius) =>
        Enabled && PhysicsWorld.IsAnyInSphere(checkGroundPivot.Position, radius, groundLayer);
}
