using System.Numerics;

namespace Dunefall.Engine.Interface;

/// In rows of equal cells.
public sealed class GridLayout : LayoutGroup
{
    public Vector2 cellSize = new(100);
    public Vector2 spacing;

    /// Cells in a row; 0: as many as fit.
    public int columns;

    internal override void Arrange()
    {
    }
}
