using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface.Layout;

/// The free space inside a group's edges.
public record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }
}

/// Places the active children of its rectangle, in their order.
public abstract class LayoutGroup : Component
{
    public Padding padding;

    /// Where the children gather when there is space left, as shares of width and height.
    public Vector2 gather = new(0, 1);

    /// Makes the rectangle as large as its children need.
    public bool fitsWidth;
    public bool fitsHeight;

    public RectTransform Rect => (RectTransform)transform;

    /// Places the children now instead of at the end of the frame.
    public void Rebuild()
    {
        Fit();
        Arrange();
    }

    /// Width and height of all children together.
    protected abstract Vector2 Needed { get; }

    /// Comes when the children are wider than the group by so much.
    protected virtual void GiveWay(float width) { }

    /// Places the children inside that area, which is as large as they need.
    protected abstract void Arrange(Rect area);

    /// From the leaves up, since a group is as large as the groups and texts in it.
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
        child is RectTransform && child.sceneObject.ActiveSelf && child.Get<LayoutElement>() is not { ignoreLayout: true };
}
