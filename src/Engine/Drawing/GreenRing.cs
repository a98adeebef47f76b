namespace Dunefall.Engine.Drawing;

/// <summary>Grass around an object. It is dense inside the inner radius and ends at
/// the outer one, both in metres.</summary>
public sealed class GreenRing : Listed<GreenRing>
{
    public float innerRadius;
    public float outerRadius;

    /// <summary>Returns how many metres a place lies inside a green ring; negative outside all of them.</summary>
    public static float DepthAt(Vector3 place)
    {
        float deepest = float.NegativeInfinity;
        foreach (var ring in All)
            if (ring.innerRadius > 0)
                deepest =
                    MathF.Max(deepest, ring.innerRadius - Vector2.Distance(Flat(place), Flat(ring.transform.Position)));
        return deepest;
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
