using System.Runtime.InteropServices;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>A ribbon that a moving object leaves behind, such as the edge of a swinging tool.</summary>
public sealed class TrailRenderer : Renderer
{
    /// <summary>Metres that the object has to move before the trail gets another point.</summary>
    const float MinMetres = 0.02f;

    /// <summary>A point that the object has passed, and when it was there.</summary>
    public readonly record struct Passed(Vector3 Place, double At);

    readonly List<Passed> points = [];

    /// <summary>Seconds after which a piece of the trail disappears.</summary>
    public float time = 0.3f;

    /// <summary>Width in metres at the object. The trail gets narrower towards its end.</summary>
    public float width = 0.2f;

    /// <summary>Colours from the object to the end of the trail.</summary>
    public Gradient colours = new(Colour.White, Colour.Clear);

    /// <summary>Adds new points to the trail. While this is false, the trail only fades.</summary>
    public bool emitting = true;

    public TrailRenderer() => castsShadow = isStatic = false;

    /// <summary>Points of the trail, the oldest first.</summary>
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
        if (emitting && (points.Count == 0 || Vector3.Distance(points[^1].Place, place) > MinMetres))
            points.Add(new Passed(place, GameTime.time));
    }
}
