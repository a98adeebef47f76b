using System;
using System.Numerics;

namespace Dunefall.Engine.Interface.Layout;

/// Side by side, from the left.
public sealed class HorizontalLayout : LineLayout
{
    protected override Vector2 Needed
    {
        get
        {
            var needed = new Vector2(-spacing, 0);
            foreach (var child in transform.Children)
                if (IsPlaced(child))
                {
                    var size = ((RectTransform)child).Size;
                    needed = new Vector2(needed.X + size.X + spacing, MathF.Max(needed.Y, size.Y));
                }
            return Vector2.Max(needed, Vector2.Zero);
        }
    }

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
