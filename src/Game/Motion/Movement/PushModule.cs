using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Movement;

/// <summary>Pushes a character. The push wears off step by step.</summary>
public sealed class PushModule : Component
{
    public required Rigidbody rg;
    public PushDragConfig dragConfig = new();

    /// <summary>Adds the push to the body's velocity directly. Only for characters without a
    /// <see cref="MovementEngine"/>.</summary>
    public bool autoApplyToRigibody;
    public float pushModifier = 1;
    public float pushHeightModifier;

    Vector3 pushVelocity;

    public Vector3 PushVelocity => pushVelocity;

    protected override void OnStep()
    {
        float step = dragConfig.GetPushDelta(pushVelocity.Length()) * GameTime.stepTime;
        pushVelocity.X = TowardsZero(pushVelocity.X, step);
        pushVelocity.Z = TowardsZero(pushVelocity.Z, step);
        if (autoApplyToRigibody)
            rg.velocity += pushVelocity;
    }

    public void Push(Vector3 force)
    {
        AddVelocityY(force.Y);
        pushVelocity.X = force.X;
        pushVelocity.Z = force.Z;
    }

    /// <summary>Pushes the character away from a point.</summary>
    public void PushAt(Vector3 point, float force)
    {
        var direction = transform.Position - point;
        direction.Y = 0;
        float length = direction.Length();
        direction = length > 0.00001f ? direction / length : Vector3.Zero;
        AddVelocityY(pushHeightModifier * force);
        pushVelocity.X = direction.X * pushModifier * force;
        pushVelocity.Z = direction.Z * pushModifier * force;
    }

    public void ApplyPushVelocity(bool additive, ref Vector3 velocity)
    {
        if (additive)
            velocity += pushVelocity;
        else
            velocity = pushVelocity with { Y = velocity.Y };
    }

    public void AddVelocityY(float value) => rg.velocity += new Vector3(0, value, 0);

    public void DebugPush() => Push(new Vector3(10, 0, 0));

    static float TowardsZero(float value, float step) =>
        MathF.Abs(value) <= step ? 0 : value - MathF.Sign(value) * step;
}
