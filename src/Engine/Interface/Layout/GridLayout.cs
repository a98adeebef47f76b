namespace Dunefall.Engine.Interface.Layout;

/// <summary>Places children in rows of equal cells, beginning at the top left.</summary>
public sealed class GridLayout : LayoutGroup
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;

    /// <summary>Number of cells in a row; 0 for as many as fit.</summary>
    public int columns;

    /// <summary>Widens the cells until they fill the row.</summary>
    public bool fillsRows;

    protected override Vector2 Needed
    {
        get
        {
            int count = 0;
            foreach (var child in transform.Children)
                if (IsPlaced(child))
                    count++;
            int across = Math.Min(count, Columns);
            int down = (count + Columns - 1) / Columns;
            return Vector2.Max(new Vector2(across, down) * (Cell + spacing) - spacing, Vector2.Zero);
        }
    }

    float Row => Rect.Size.X - padding.Left - padding.Right + spacing.X;
    int Columns => columns > 0 ? columns : Math.Max(1, (int)((Row + 0.01f) / (cellSize.X + spacing.X)));
    Vector2 Cell => fillsRows ? cellSize with { X = Row / Columns - spacing.X } : cellSize;

    protected override void Arrange(Rect area)
    {
        int i = 0;
        var size = Cell;
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                var rect = (RectTransform)child;
                rect.sizeDelta = size - (rect.Size - rect.sizeDelta);
                var cell = new Vector2(i % Columns, i / Columns) * (size + spacing);
                rect.PutAt(new Vector2(area.X + cell.X, area.Max.Y - cell.Y - size.Y));
                i++;
            }
    }
}
