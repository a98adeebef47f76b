namespace Dunefall.Engine.Interface;

/// Side by side.
public sealed class HorizontalLayout : LayoutGroup
{
    public float spacing;

    internal override void Arrange()
    {
    }
}
