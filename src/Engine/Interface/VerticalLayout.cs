namespace Dunefall.Engine.Interface;

/// One below the other.
public sealed class VerticalLayout : LayoutGroup
{
    public float spacing;

    internal override void Arrange()
    {
    }
}
