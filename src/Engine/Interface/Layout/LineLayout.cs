namespace Dunefall.Engine.Interface.Layout;

/// Children in one row or one column.
public abstract class LineLayout : LayoutGroup
{
    public float spacing;
}
