namespace Dunefall.Engine.Interface;

/// <summary>Something to draw or to touch, with its place on a canvas. Later elements lie over earlier ones.</summary>
public readonly struct CanvasElement
{
    /// <summary>Elements with less alpha than this are hardly visible.</summary>
    const float FaintAlpha = 0.2f;

    /// <summary>What to draw; null for an element that can only be touched.</summary>
    public Graphic? Graphic { get; init; }

    /// <summary>The outermost canvas that the element lies on.</summary>
    public Canvas Canvas { get; init; }

    /// <summary>Matrix from the element's own space to that of the canvas.</summary>
    public Matrix4x4 Place { get; init; }
    public Rect Area { get; init; }

    /// <summary>Product of the alphas of all groups that the element belongs to.</summary>
    public float Alpha { get; init; }

    /// <summary>The part of the canvas that the element may cover.</summary>
    public Clip Clip { get; init; }

    /// <summary>True if the element is opaque enough to hide what lies behind it, and not beyond the edge of a
    /// list.</summary>
    public bool IsSeen => Graphic is not null && Alpha * Graphic.colour.A >= FaintAlpha
        && Clip.Contains(Vector2.Transform(Area.Centre, Place));

    internal RectTransform Rect { get; init; }
    internal bool StopsTouches { get; init; }
    internal bool Interactable { get; init; }
}
