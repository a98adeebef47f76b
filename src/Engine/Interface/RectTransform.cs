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
        get => LocalPoint - origin;
        set => LocalPosition = new Vector3(origin + value, LocalPosition.Z);
    }

    public Vector2 Size => sizeDelta + (anchorMax - anchorMin) * (Parent is RectTransform parent ? parent.Size : Vector2.Zero);

    /// In its own frame, whose zero is the pivot.
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    Vector2 LocalPoint => new(LocalPosition.X, LocalPosition.Y);

    Vector2 AnchorPoint => Parent is RectTransform parent ? parent.Rect.At(anchorMin + (anchorMax - anchorMin) * pivot) : Vector2.Zero;

    protected override void OnReparented(bool keptWorldPose)
    {
        if (keptWorldPose)
            origin = AnchorPoint;
        else
            FollowAnchors();
    }

    /// Keeps the anchored position while the parent's size changes.
    internal void FollowAnchors()
    {
        var anchor = AnchorPoint;
        if (anchor == origin)
            return;
        var position = anchoredPosition;
        origin = anchor;
        anchoredPosition = position;
    }

    /// Sets the lower left corner, in the parent's frame.
    internal void PutAt(Vector2 corner)
    {
        FollowAnchors();
        var place = corner + pivot * Size;
        if (place != LocalPoint)
            LocalPosition = new Vector3(place, LocalPosition.Z);
    }
}
