using System.Numerics;

namespace Dunefall.Engine.Interface;

/// <summary>One thing to draw or to touch, with its place on the canvas. Later ones lie over earlier ones.</summary>
public readonly struct CanvasElement
{
    /// <summary>What is more transparent is hardly seen.</summary>
    const float Faint = 0.2f;

    /// <summary>Null for a place that is only touched.</summary>
    public Graphic? Graphic { get; init; }

    /// <summary>The outermost canvas on which it lies.</summary>
    public Canvas Canvas { get; init; }

    /// <summary>From the element's frame to the canvas's.</summary>
    public Matrix4x4 Place { get; init; }
    public Rect Area { get; init; }

    /// <summary>Of all groups above it together.</summary>
    public float Alpha { get; init; }

    /// <summary>What of the canvas it may cover.</summary>
    public Clip Clip { get; init; }

    /// <summary>It may hide what lies behind it.</summary>
    public bool IsSeen => Graphic is not null && Alpha * Graphic.colour.A >= Faint;

    internal RectTransform Rect { get; init; }
    internal bool StopsTouches { get; init; }
    internal bool Interactable { get; init; }
}
