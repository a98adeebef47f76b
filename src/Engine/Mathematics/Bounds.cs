using System;
using System.Numerics;

namespace Dunefall.Engine.Mathematics;

/// An upright box in the world, from its centre out to its extents.
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 Size => Extents * 2;

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// The smallest box round all points; an empty one at 0 for none.
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return Between(min, max);
    }

    public Bounds Encapsulate(Vector3 point) => Between(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds Encapsulate(Bounds other) => Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public Bounds Expand(float margin) => new(Center, Extents + new Vector3(margin));

    /// Touching counts.
    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(point - Center);
        return away.X <= Extents.X && away.Y <= Extents.Y && away.Z <= Extents.Z;
    }

    public bool Intersects(Bounds other)
    {
        var (away, reach) = (Vector3.Abs(Center - other.Center), Extents + other.Extents);
        return away.X <= reach.X && away.Y <= reach.Y && away.Z <= reach.Z;
    }

    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// The upright box round this one after it was moved, turned and scaled.
    public Bounds Transform(in Matrix4x4 by)
    {
        var turned = new Vector3(
            MathF.Abs(by.M11) * Extents.X + MathF.Abs(by.M21) * Extents.Y + MathF.Abs(by.M31) * Extents.Z,
            MathF.Abs(by.M12) * Extents.X + MathF.Abs(by.M22) * Extents.Y + MathF.Abs(by.M32) * Extents.Z,
            MathF.Abs(by.M13) * Extents.X + MathF.Abs(by.M23) * Extents.Y + MathF.Abs(by.M33) * Extents.Z);
        return new Bounds(Vector3.Transform(Center, by), turned);
    }
}
