namespace Dunefall.Game.Core.Geometry;

/// <summary>Calculates points on curves. The parameter t is 0 at the start and 1 at the end.</summary>
public static class MathFunctions
{
    /// <summary>Returns a point on the curve from p0 to p1 that bends towards c0.</summary>
    public static Vector3 GetQuadraticCoordinates(Vector3 p0, Vector3 c0, Vector3 p1, float t) =>
        (1 - t) * (1 - t) * p0 + 2 * t * (1 - t) * c0 + t * t * p1;

    /// <summary>Returns a point between p1 and p2, on a curve that also passes through p0 and p3.</summary>
    public static Vector3 GetCatmullRomPosition(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t
            + (-p0 + 3 * p1 - 3 * p2 + p3) * t * t * t);
}
