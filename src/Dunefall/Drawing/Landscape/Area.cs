using Dunefall.Drawing.Lighting;

namespace Dunefall.Drawing.Landscape;

/// <summary>A rectangle on the ground, from its smallest to its largest x and z in metres.</summary>
readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public static readonly Area None = new(new Vector2(float.MaxValue), new Vector2(float.MinValue));

    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;
    public Vector2 Size => Max - Min;

    public Area And(Area other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));
    public Area Within(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));
    public Area Expand(float by) => new(Min - new Vector2(by), Max + new Vector2(by));
    public bool Holds(Area other) => other.Within(this) == other;
    public bool Touches(Area other) => !Within(other).IsEmpty;

    /// <summary>Returns the area that a thing and its shadow cover.</summary>
    public static Area ShadowOf(in Bounds bounds)
    {
        var reach = new Vector2(Light.TowardsSun.X, Light.TowardsSun.Z) / -Light.TowardsSun.Y
            * System.MathF.Max(bounds.Max.Y, 0);
        Vector2 min = new(bounds.Min.X, bounds.Min.Z);
        Vector2 max = new(bounds.Max.X, bounds.Max.Z);
        return new Area(Vector2.Min(min, min + reach), Vector2.Max(max, max + reach));
    }
}
