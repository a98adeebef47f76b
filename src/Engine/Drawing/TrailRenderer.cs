using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>A ribbon that its object leaves behind while it moves, as the edge of a tool does when it swings.</summary>
public sealed class TrailRenderer : Renderer
{
    /// <summary>Less far than that it hasn't moved.</summary>
    const float Step = 0.02f;

    /// <summary>A point that it passed, and when.</summary>
    public readonly record struct Passed(Vector3 Place, double At);

    readonly List<Passed> points = [];

    /// <summary>Seconds until a piece of it is gone.</summary>
    public float time = 0.3f;

    /// <summary>At its head; it ends in a point.</summary>
    public float width = 0.2f;

    /// <summary>From its head to its end.</summary>
    public Gradient colours = new(Colour.White, Colour.Clear);

    /// <summary>Without it, what is there fades and nothing new appears.</summary>
    public bool emitting = true;

    public TrailRenderer() => castsShadow = isStatic = false;

    /// <summary>The oldest comes first.</summary>
    public System.ReadOnlySpan<Passed> Points => CollectionsMarshal.AsSpan(points);

    public override Bounds Bounds
    {
        get
        {
            var bounds = new Bounds(transform.Position, default);
            foreach (var (place, _) in points)
                bounds = bounds.Encapsulate(place);
            return bounds.Expand(width);
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        points.Clear();
    }

    protected override void LateUpdate()
    {
        int old = 0;
        while (old < points.Count && points[old].At < GameTime.time - time)
            old++;
        points.RemoveRange(0, old);
        var place = transform.Position;
        if (emitting && (points.Count == 0 || Vector3.Distance(points[^1].Place, place) > Step))
            points.Add(new Passed(place, GameTime.time));
    }
}
