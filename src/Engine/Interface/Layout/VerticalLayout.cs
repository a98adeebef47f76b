using System;
using System.Numerics;

namespace Dunefall.Engine.Interface.Layout;

/// One below the other, from the top.
public sealed class VerticalLayout : LineLayout
{
    protected override Vector2 Needed
    {
        get
        {
            var needed = new Vector2(0, -spacing);
            foreach (var child in transform.Children)
                if (IsPlaced(child))
                {
                    var size = ((RectTransform)child).Size;
                    needed = new Vector2(MathF.Max(needed.X, size.X), needed.Y + size.Y + spacing);
                }
            return Vector2.Max(needed, Vector2.Zero);
        }
    }

    protected override void Arrange(Rect area)
    {
        float y = area.Max.Y;
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                var rect = (RectTransform)child;
                var size = rect.Size;
                y -= size.Y;
                rect.PutAt(new Vector2(area.X + (area.Width - size.X) * gather.X, y));
                y -= spacing;
            }
    }
}
