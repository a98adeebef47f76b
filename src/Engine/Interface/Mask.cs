using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>Shows of everything below its object only what lies inside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>The height of the band in which things fade, at the upper and the lower edge.</summary>
    public float softness;

    internal Clip Cut(Rect area, Matrix4x4 place, Clip outer)
    {
        Vector2 one = Vector2.Transform(area.Min, place);
        Vector2 other = Vector2.Transform(area.Max, place);
        return new Clip(Vector2.Min(one, other), Vector2.Max(one, other), softness).Within(outer);
    }
}
