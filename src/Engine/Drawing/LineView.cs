using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>A ribbon through points of the world, always facing the camera.</summary>
public sealed class LineView : Renderer
{
    public List<Vector3> points = [];
    public float width = 0.1f;
    public Gradient colours = new(Colour.White, Colour.White);

    /// <summary>How often the colours follow one another along it.</summary>
    public float repeats = 1;

    /// <summary>How far they have flowed along it, in such lengths.</summary>
    public float flow;

    public LineView() => castsShadow = isStatic = false;

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(points.Count > 0 ? points[0] : transform.Position, default);
            foreach (var point in points)
                bounds = bounds.Encapsulate(point);
            return bounds.Expand(width);
        }
    }
}
