namespace Dunefall.Engine.Interface.Layout;

/// <summary>Places children in a row (<c>along</c> is 0, the x axis) or in a column (1, the y axis).</summary>
public abstract class LineLayout(int along) : LayoutGroup
{
    public float spacing;

    protected override Vector2 Needed
    {
        get
        {
            float length = -spacing;
            float breadth = 0;
            foreach (var child in transform.Children)
                if (IsPlaced(child))
                {
                    var size = ((RectTransform)child).Size;
                    length += size[along] + spacing;
                    breadth = MathF.Max(breadth, size[1 - along]);
                }
            length = MathF.Max(length, 0);
            return along == 0 ? new Vector2(length, breadth) : new Vector2(breadth, length);
        }
    }
}
