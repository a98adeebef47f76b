namespace Dunefall.Engine.Physics;

public sealed class SphereCollider : RoundedCollider
{
    public float radius { get; set => Set(ref field, value); } = 0.5f;

    private protected override (Vector3 half, float radius) Measure(Vector3 scale) =>
        (Vector3.Zero, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
