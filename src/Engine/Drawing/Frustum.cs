using System.Runtime.Intrinsics;

namespace Dunefall.Engine.Drawing;

/// <summary>The planes around everything that a camera sees. Their normals point inwards. A box that only touches the
/// view counts as seen.</summary>
public readonly struct Frustum
{
    /// <summary>The x components of the planes' normals. All planes are tested at once, each in its own lane of the
    /// vectors.</summary>
    readonly Vector256<float> x;
    readonly Vector256<float> y;
    readonly Vector256<float> z;
    readonly Vector256<float> distance;

    /// <summary>Creates a view from at most eight planes.</summary>
    public Frustum(ReadOnlySpan<Plane> planes)
    {
        for (int i = 0; i < Vector256<float>.Count; i++)
        {
            var plane = planes[Math.Min(i, planes.Length - 1)];
            (x, y, z, distance) =
                (x.WithElement(i, plane.Normal.X), y.WithElement(i, plane.Normal.Y), z.WithElement(i, plane.Normal.Z),
                    distance.WithElement(i, plane.D));
        }
    }

    public bool Sees(Vector3 point) => Sees(new Bounds(point, Vector3.Zero));

    public bool Sees(in Bounds box) => Vector256.GreaterThanOrEqualAll(Inside(box), Vector256<float>.Zero);

    /// <summary>Returns how far the box reaches into the view, in metres. A negative value is the distance between the
    /// two.</summary>
    internal float Depth(in Bounds box)
    {
        var inside = Inside(box);
        var least = Vector128.Min(inside.GetLower(), inside.GetUpper());
        least = Vector128.Min(least, Vector128.Shuffle(least, Vector128.Create(2, 3, 0, 1)));
        return MathF.Min(least[0], least[1]);
    }

    /// <summary>Returns how far the planes have moved at most, in metres, or infinity if they have turned.</summary>
    internal float Shift(in Frustum former)
    {
        if (x != former.x || y != former.y || z != former.z)
            return float.PositiveInfinity;
        float most = 0;
        for (int i = 0; i < Vector256<float>.Count; i++)
            most = MathF.Max(most, MathF.Abs(distance[i] - former.distance[i]));
        return most;
    }

    /// <summary>Returns for each plane how far the box reaches to its inner side, in metres.</summary>
    Vector256<float> Inside(in Bounds box)
    {
        var (center, extents) = box;
        var middle = x * center.X + y * center.Y + z * center.Z + distance;
        return middle + Vector256.Abs(x) * extents.X + Vector256.Abs(y) * extents.Y + Vector256.Abs(z) * extents.Z;
    }
}
