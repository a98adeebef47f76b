using System;
using System.Numerics;

namespace Dunefall.Engine.Interface.Layout;

/// In rows of equal cells, from the top left.
public sealed class GridLayout : LayoutGroup
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;

    /// Cells in a row; 0: as many as fit.
    public int columns;

    protected override Vector2 Needed
    {
        get
        {
            int count = 0;
            foreach (var child in transform.Children)
                if (IsPlaced(child))
                    count++;
            int across = Math.Min(count, Columns), down = (count + Columns - 1) / Columns;
            return Vector2.Max(new Vector2(across, down) * (cellSize + spacing) - spacing, Vector2.Zero);
        }
    }

    int Columns => columns > 0 ? columns
        : Math.Max(1, (int)((Rect.Size.X - padding.Left - padding.Right + spacing.X + 0.01f) / (cellSize.X + spacing.X)));

    protected override void Arrange(Rect area)
    {
        int i = 0;
        foreach (var child in transform.Children)
            if (IsPlaced(child))
            {
                var rect = (RectTransform)child;
                rect.sizeDelta = cellSize - (rect.Size - rect.sizeDelta);
                var cell = new Vector2(i % Columns, i / Columns) * (cellSize + spacing);
                rect.PutAt(new Vector2(area.X + cell.X, area.Max.Y - cell.Y - cellSize.Y));
                i++;
            }
    }
}
