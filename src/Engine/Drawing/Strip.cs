namespace Dunefall.Engine.Drawing;

/// <summary>A band on the ground with round ends. Its points are given as x and z.</summary>
public readonly record struct Strip(Vector2 From, Vector2 To, float Radius)
{
    public Strip(float fromX, float fromZ, float toX, float toZ, float radius)
        : this(new Vector2(fromX, fromZ), new Vector2(toX, toZ), radius) { }

    /// <summary>Returns how many metres a point lies outside the strip; negative inside.</summary>
    public float Distance(Vector2 point)
    {
        var along = To - From;
        float share = Math.Clamp(Vector2.Dot(point - From, along) / (along.LengthSquared() + 1e-6f), 0, 1);
        return Vector2.Distance(point, From + along * share) - Radius;
    }
}
