namespace Dunefall.Engine.Interface.Layout;

/// <summary>Places children one below the other, beginning at the top.</summary>
public sealed class VerticalLayout() : LineLayout(1)
{
    protected override void Arrange(Rect area)
    {
        float y = area.Max.Y;
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                var rect = (RectTransform)child;
                var size = rect.Size;
                y -= size.Y;
                rect.PutAt(new Vector2(area.X + (area.Width - size.X) * gather.X,
                    child.Get<SlidesToPlace>()?.GoTo(y) ?? y));
                y -= spacing;
            }
    }
}
