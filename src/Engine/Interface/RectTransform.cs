using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// The place of an interface element: a rectangle held at anchors of its parent's.
public sealed class RectTransform : Transform
{
    /// The point in the parent from which the anchored position counts, as of the last layout.
    Vector2 origin;

    public Vector2 anchorMin = new(0.5f);
    public Vector2 anchorMax = new(0.5f);
    public Vector2 pivot = new(0.5f);

    /// The size added to what the anchors span: the whole size when they are one point.
    public Vector2 sizeDelta = new(100);

    public RectTransform()
    {
    }

    public RectTransform(Anchor anchor, Vector2 size = default, Vector2 at = default)
    {
        (anchorMin, anchorMax, pivot) = (anchor.Min, anchor.Max, anchor.Pivot);
        sizeDelta = size;
        anchoredPosition = at;
    }

    /// The pivot's place, counted from the anchors.
    public Vector2 anchoredPosition
    {
        get => new(LocalPosition.X - origin.X, LocalPosition.Y - origin.Y);
        set => LocalPosition = new Vector3(origin + value, LocalPosition.Z);
    }

    /// In its own frame, whose zero is the pivot.
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector2 Size => sizeDelta + (anchorMax - anchorMin) * ParentSize;

    Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    /// Keeps the anchored position while the parent's size changes.
    internal void FollowAnchors()
    {
        if (Parent is not RectTransform parent)
            return;
        var anchor = parent.Rect.At(anchorMin + (anchorMax - anchorMin) * pivot);
        if (anchor == origin)
            return;
        var position = anchoredPosition;
        origin = anchor;
        anchoredPosition = position;
    }
}
