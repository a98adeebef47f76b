namespace Dunefall.Engine.Physics;

/// <summary>The three corners of a triangle.</summary>
internal readonly record struct Corners(Vector3 A, Vector3 B, Vector3 C)
{
    /// <summary>Tells whether a ray meets the triangle, edges included. The weights say how close the hit is to
    /// the second and the third corner.</summary>
    public bool Meets(Vector3 origin, Vector3 direction, bool isTwoSided, out float distance, out Vector3 normal,
        out Vector2 weights)
    {
        const float slack = 1e-5f;
        distance = 0;
        weights = default;
        Vector3 toB = B - A;
        Vector3 toC = C - A;
        Vector3 from = origin - A;
        normal = Vector3.Cross(toB, toC);
        float towards = -Vector3.Dot(direction, normal);
        if (towards == 0 || (towards < 0 && !isTwoSided))
            return false;
        distance = Vector3.Dot(from, normal) / towards;
        var aside = Vector3.Cross(from, direction);
        weights = new Vector2(Vector3.Dot(toC, aside), -Vector3.Dot(toB, aside)) / towards;
        normal = Vector3.Normalize(towards > 0 ? normal : -normal);
        return distance >= 0 && weights.X >= -slack && weights.Y >= -slack && weights.X + weights.Y <= 1 + slack;
    }
}
