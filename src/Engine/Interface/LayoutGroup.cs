using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// The free space inside a group's edges.
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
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

    /// Places the children now instead of at the end of the frame.
    public void Rebuild() => Arrange();

    internal abstract void Arrange();
}
