using System.Collections.Generic;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>A ribbon through points of the world that always faces the camera.</summary>
public sealed class LineView : Renderer
{
    public List<Vector3> points = [];
    public float width = 0.1f;
    public Gradient colours = new(Colour.White, Colour.White);

    /// <summary>How many times the colours repeat along the line.</summary>
    public float repeats = 1;

    /// <summary>How far the colours have moved along the line, counted in repetitions.</summary>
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
