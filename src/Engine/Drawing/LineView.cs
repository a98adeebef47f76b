using System.Runtime.InteropServices;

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

    /// <summary>Lets the line shine faintly through walls and dunes that hide it.</summary>
    public bool shinesThrough;

    public LineView() => castsShadow = isStatic = false;

    public override Bounds Bounds =>
        (points.Count > 0 ? Bounds.Around(CollectionsMarshal.AsSpan(points)) : new Bounds(transform.Position, default))
        .Expand(width);
}
