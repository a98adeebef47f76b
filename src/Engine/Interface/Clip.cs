namespace Dunefall.Engine.Interface;

/// <summary>A rectangle on a canvas outside which nothing is shown. Elements fade over <c>Softness</c> canvas
/// units at its upper and lower edge.</summary>
public readonly record struct Clip(Vector2 Min, Vector2 Max, float Softness = 0)
{
    public static readonly Clip None = new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X <= Max.X && point.Y <= Max.Y;

    public Clip Within(Clip other) =>
        this with { Min = Vector2.Max(Min, other.Min), Max = Vector2.Min(Max, other.Max) };
}
