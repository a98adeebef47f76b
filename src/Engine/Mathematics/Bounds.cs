namespace Dunefall.Engine.Mathematics;

/// <summary>A box along the axes, given by its centre and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 Size => Extents * 2;

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>Returns the smallest box around all points, or an empty one at the origin if there are none.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            return default;
        var min = points[0];
        var max = points[0];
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

    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(point - Center);
        return away.X <= Extents.X && away.Y <= Extents.Y && away.Z <= Extents.Z;
    }

    /// <summary>Tells whether two boxes overlap or touch.</summary>
    public bool Intersects(Bounds other)
    {
        var away = Vector3.Abs(other.Center - Center);
        var reach = Extents + other.Extents;
        return away.X <= reach.X && away.Y <= reach.Y && away.Z <= reach.Z;
    }

    /// <summary>Returns the point of the box that is closest to the given one. A point inside
    /// the box is returned as it is.</summary>
    public Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>Returns the box along the axes that contains this one after the matrix has moved it.</summary>
    public Bounds Transform(in Matrix4x4 matrix) => new(Vector3.Transform(Center, matrix),
        Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * Extents.X
        + Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * Extents.Y
        + Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * Extents.Z);
}
