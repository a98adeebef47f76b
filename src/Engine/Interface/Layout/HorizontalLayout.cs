using System.Numerics;

namespace Dunefall.Engine.Interface.Layout;

/// Side by side, from the left.
public sealed class HorizontalLayout() : LineLayout(0)
{
    protected override void Arrange(Rect area)
    {
        float x = area.X;
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                var rect = (RectTransform)child;
                var size = rect.Size;
                rect.PutAt(new Vector2(x, area.Y + (area.Height - size.Y) * gather.Y));
                x += size.X + spacing;
            }
    }
}
