using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Tests boxes against planes and camera views.</summary>
public static class BoundsExtensions
{
    public static Vector3[] BoundsCorners(this Bounds bounds)
    {
        var min = bounds.Min;
        var max = bounds.Max;
        return
        [
            min, max,
            new(min.X, min.Y, max.Z), new(min.X, max.Y, max.Z), new(max.X, min.Y, max.Z),
            new(min.X, max.Y, min.Z), new(max.X, max.Y, min.Z), new(max.X, min.Y, min.Z),
        ];
    }

    /// <summary>Returns true if the plane cuts through the box.</summary>
    public static bool Inside(this Bounds bounds, Plane plane)
    {
        var corners = bounds.BoundsCorners();
        bool isAbove = Plane.DotCoordinate(plane, corners[0]) > 0;
        for (int i = 1; i < corners.Length; i++)
            if (Plane.DotCoordinate(plane, corners[i]) > 0 != isAbove)
                return true;
        return false;
    }

    /// <summary>Returns true if the camera's view contains at least a part of the box.</summary>
    public static bool WithinFrustum(this Bounds bounds, Camera camera) => camera.Frustum.Sees(bounds);

    /// <summary>Returns true if the frustum contains at least a part of the box. Calculate the frustum once to test
    /// many boxes.</summary>
    public static bool WithinFrustum(this Bounds bounds, in Frustum planes) => planes.Sees(bounds);
}
