using System.Numerics;

namespace Dunefall.Engine.Physics;

public sealed class BoxCollider : RoundedCollider
{
    public Vector3 size { get; set => Set(ref field, value); } = Vector3.One;

    private protected override (Vector3 half, float radius) Measure(Vector3 scale) => (Vector3.Abs(size) * scale / 2, 0);
}
