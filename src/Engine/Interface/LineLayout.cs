namespace Dunefall.Engine.Interface;

/// Children in one row or one column.
public abstract class LineLayout : LayoutGroup
{
    public float spacing;
}
