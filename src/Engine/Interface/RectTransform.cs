namespace Dunefall.Engine.Interface;

/// <summary>Place of an interface element: a rectangle that is held at anchors in its parent.</summary>
public sealed class RectTransform : Transform
{
    /// <summary>Point in the parent from which the anchored position is measured, as of the last layout.</summary>
    Vector2 origin;

    public Vector2 anchorMin = new(0.5f);
    public Vector2 anchorMax = new(0.5f);
    public Vector2 pivot = new(0.5f);

    /// <summary>Size added to what the anchors span. If both anchors are the same
    /// point, this is the whole size.</summary>
    public Vector2 sizeDelta = new(100);

    public RectTransform()
    {
    }

    public RectTransform(Anchor anchor, Vector2 size = default, Vector2 at = default)
    {
        anchorMin = anchor.Min;
        anchorMax = anchor.Max;
        pivot = anchor.Pivot;
        sizeDelta = size;
        anchoredPosition = at;
    }

    /// <summary>Position of the pivot relative to the anchors.</summary>
    public Vector2 anchoredPosition
    {
        get => LocalPoint - origin;
        set => LocalPosition = new Vector3(origin + value, LocalPosition.Z);
    }

    public Vector2 Size => Rect.Size;

    /// <summary>The rectangle relative to its own pivot.</summary>
    public Rect Rect => AreaIn(Outer);

    /// <summary>The parent's rectangle, or an empty one outside a canvas.</summary>
    internal Rect Outer => Parent is RectTransform parent ? parent.Rect : default;

    Vector2 LocalPoint => new(LocalPosition.X, LocalPosition.Y);

    protected override void OnReparented(bool keptWorldPose)
    {
        if (keptWorldPose)
            origin = AnchorIn(Outer);
        else
            FollowAnchors(Outer);
    }

    internal Rect AreaIn(Rect outer)
    {
        var size = sizeDelta + (anchorMax - anchorMin) * outer.Size;
        return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
    }

    /// <summary>Keeps the anchored position when the parent's rectangle has changed.</summary>
    internal void FollowAnchors(Rect outer)
    {
        var anchor = AnchorIn(outer);
        if (anchor == origin)
            return;
        var position = anchoredPosition;
        origin = anchor;
        anchoredPosition = position;
    }

    /// <summary>Puts the lower left corner at this point of the parent.</summary>
    internal void PutAt(Vector2 corner)
    {
        var outer = Outer;
        FollowAnchors(outer);
        var place = corner + pivot * AreaIn(outer).Size;
        if (place != LocalPoint)
            LocalPosition = new Vector3(place, LocalPosition.Z);
    }

    Vector2 AnchorIn(Rect outer) => outer.At(anchorMin + (anchorMax - anchorMin) * pivot);
}
