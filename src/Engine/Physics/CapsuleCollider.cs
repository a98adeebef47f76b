namespace Dunefall.Engine.Physics;

/// <summary>An upright cylinder with round ends. The ends count as part of its height.</summary>
public sealed class CapsuleCollider : RoundedCollider
{
    public float radius { get; set => Set(ref field, value); } = 0.5f;
    public float height { get; set => Set(ref field, value); } = 2;

    private protected override (Vector3 half, float radius) Measure(Vector3 scale)
    {
        float round = radius * MathF.Max(scale.X, scale.Z);
        return (new Vector3(0, MathF.Max(0, height * scale.Y / 2 - round), 0), round);
    }
}
