namespace Dunefall.Engine.Interface.Layout;

/// <summary>Places children side by side from the left. If there isn't enough room, the longest text that may shrink
/// does so, together with all others of its size.</summary>
public sealed class HorizontalLayout() : LineLayout(0)
{
    protected override void GiveWay(float width)
    {
        Label? longest = null;
        foreach (var child in transform.Children)
            if (FindShrinkable(child) is { } text && text.Rect.sizeDelta.X > (longest?.Rect.sizeDelta.X ?? 0))
                longest = text;
        if (longest is null)
            return;
        float all = 0;
        foreach (var child in transform.Children)
            if (FindShrinkable(child) is { } text && text.size == longest.size)
                all += text.Rect.sizeDelta.X;
        foreach (var child in transform.Children)
            if (FindShrinkable(child) is { } text && text.size == longest.size)
                text.FitInto(text.Rect.sizeDelta.X * (1 - width / all));
    }

    static Label? FindShrinkable(Transform child) =>
        IsPlaced(child) && child.Get<Label>() is { fitsWidth: true, minSize: > 0 } text ? text : null;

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
