namespace Dunefall.Engine.Interface;

/// <summary>Hides every part of the elements below its object that lies outside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Canvas units at the upper and lower edge of the rectangle over which elements fade.</summary>
    public float softness;

    internal Clip Cut(Rect area, Matrix4x4 place, Clip outer)
    {
        Vector2 one = Vector2.Transform(area.Min, place);
        Vector2 other = Vector2.Transform(area.Max, place);
        return new Clip(Vector2.Min(one, other), Vector2.Max(one, other), softness).Within(outer);
    }
}
