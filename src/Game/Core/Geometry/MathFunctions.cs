using System.Numerics;

namespace Dunefall.Game.Core.Geometry;

/// <summary>Points on curves; t runs from 0 to 1 and beyond.</summary>
public static class MathFunctions
{
    /// <summary>From p0 to p1, drawn towards the control point c0.</summary>
    public static Vector3 GetQuadraticCoordinates(Vector3 p0, Vector3 c0, Vector3 p1, float t) =>
        (1 - t) * (1 - t) * p0 + 2 * t * (1 - t) * c0 + t * t * p1;

    /// <summary>From p1 to p2, on a line that also passes p0 and p3.</summary>
    public static Vector3 GetCatmullRomPosition(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t
            + (-p0 + 3 * p1 - 3 * p2 + p3) * t * t * t);
}
