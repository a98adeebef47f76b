namespace Dunefall.Engine.Interface.Layout;

/// <summary>Free space inside the edges of a layout group, in canvas units.</summary>
public record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }
}

/// <summary>Arranges the active children of its rectangle in their order.</summary>
public abstract class LayoutGroup : Component
{
    public Padding padding;

    /// <summary>Where the children gather if there is space left, from (0, 0) for the lower left
    /// to (1, 1) for the upper right.</summary>
    public Vector2 gather = new(0, 1);

    /// <summary>Makes the rectangle as wide as its children need.</summary>
    public bool fitsWidth;
    /// <summary>Makes the rectangle as high as its children need.</summary>
    public bool fitsHeight;

    public RectTransform Rect => (RectTransform)transform;

    /// <summary>Arranges the children now instead of at the end of the frame.</summary>
    public void Rebuild()
    {
        Fit();
        Arrange();
    }

    /// <summary>Width and height of all children together.</summary>
    protected abstract Vector2 Needed { get; }

    /// <summary>Called when the children are wider than the group. <c>width</c>
    /// says by how many canvas units.</summary>
    protected virtual void GiveWay(float width) { }

    /// <summary>Arranges the children inside this area, which is as large as they need.</summary>
    protected abstract void Arrange(Rect area);

    /// <summary>Fits the group to its children. Inner groups come first, because a group is as large as
    /// the groups and texts inside it.</summary>
    internal void Fit()
    {
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                child.Get<LayoutGroup>()?.Fit();
                child.Get<Label>()?.FitInto(float.PositiveInfinity);
            }
        if (!fitsWidth && !fitsHeight)
            return;
        var needed = Needed;
        if (fitsWidth)
            Rect.sizeDelta.X = needed.X + padding.Left + padding.Right;
        if (fitsHeight)
            Rect.sizeDelta.Y = needed.Y + padding.Top + padding.Bottom;
    }

    internal void Arrange()
    {
        var all = Rect.Rect;
        var space = all.Size - new Vector2(padding.Left + padding.Right, padding.Top + padding.Bottom);
        if (Needed.X > space.X)
            GiveWay(Needed.X - space.X);
        var needed = Needed;
        var free = space - needed;
        var corner = all.Min + new Vector2(padding.Left, padding.Bottom) + free * gather;
        Arrange(new Rect(corner.X, corner.Y, needed.X, needed.Y));
    }

    protected static bool IsPlaced(Transform child) =>
        child is RectTransform && child.sceneObject.ActiveSelf
            && child.Get<LayoutElement>() is not { ignoreLayout: true };
}
