using System;
using System.Numerics;
using System.Runtime.Intrinsics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>The planes round what a camera sees; their normals point inwards. Touching counts as seen.</summary>
public readonly struct Frustum
{
    /// <summary>A lane for each plane, so that all are tried at once.</summary>
    readonly Vector256<float> x, y, z, distance;

    /// <summary>Up to eight planes.</summary>
    public Frustum(ReadOnlySpan<Plane> planes)
    {
        for (int i = 0; i < Vector256<float>.Count; i++)
        {
            var plane = planes[Math.Min(i, planes.Length - 1)];
            (x, y, z, distance) =
                (x.WithElement(i, plane.Normal.X), y.WithElement(i, plane.Normal.Y), z.WithElement(i, plane.Normal.Z), distance.WithElement(i, plane.D));
        }
    }

    public bool Sees(Vector3 point) => Sees(new Bounds(point, Vector3.Zero));

    public bool Sees(in Bounds box)
    {
        var (center, extents) = box;
        var middle = x * center.X + y * center.Y + z * center.Z + distance;
        var reach = Vector256.Abs(x) * extents.X + Vector256.Abs(y) * extents.Y + Vector256.Abs(z) * extents.Z;
        return Vector256.GreaterThanOrEqualAll(middle + reach, Vector256<float>.Zero);
    }
}
