using System.Numerics;

namespace Dunefall.Engine.Interface;

/// One thing to draw or to touch, with its place on the canvas. Later ones lie over earlier ones.
public readonly struct CanvasElement
{
    /// Null for a place that is only touched.
    public Graphic? Graphic { get; init; }

    /// The outermost canvas on which it lies.
    public Canvas Canvas { get; init; }

    /// From the element's frame to the canvas's.
    public Matrix4x4 Place { get; init; }
    public Rect Area { get; init; }

    /// Of all groups above it together.
    public float Alpha { get; init; }

    /// What of the canvas it may cover.
    public Clip Clip { get; init; }

    internal RectTransform Rect { get; init; }
    internal bool StopsTouches { get; init; }
    internal bool Interactable { get; init; }
}
