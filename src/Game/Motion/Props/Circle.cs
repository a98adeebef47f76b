using Dunefall.Engine.Drawing;

namespace Dunefall.Game.Motion.Props;

/// <summary>Draws an upright ring around its object, which faces the same way as the object.</summary>
public sealed class Circle : Component
{
    const int Points = 64;

    public required LineView lineRenderer;

    public float radius
    {
        get;
        set
        {
            field = value;
            Recalculate();
        }
    } = 1;

    protected override void OnEnable() => Recalculate();

    /// <summary>Draws the ring anew. Call this after the object has moved.</summary>
    public void Recalculate()
    {
        if (!IsActiveAndEnabled)
            return;
        lineRenderer.points.Clear();
        for (int i = 0; i <= Points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            lineRenderer.points.Add(transform.Point(new Vector3(radius * sin, radius * cos, 0)));
        }
    }
}
