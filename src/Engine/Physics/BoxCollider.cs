namespace Dunefall.Engine.Physics;

public sealed class BoxCollider : RoundedCollider
{
    public Vector3 size { get; set => Set(ref field, value); } = Vector3.One;

    /// <summary>Tells whether a point lies inside the box. This works for a box that is off, too.</summary>
    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(transform.InversePoint(point) - center) * 2;
        return away.X < size.X && away.Y < size.Y && away.Z < size.Z;
    }

    private protected override (Vector3 half, float radius) Measure(Vector3 scale) =>
        (Vector3.Abs(size) * scale / 2, 0);
}
