namespace Dunefall.Engine.Interface.Layout;

/// <summary>Tells the layout group above how to treat this child.</summary>
public sealed class LayoutElement : Component
{
    /// <summary>Leaves this child where its anchors hold it.</summary>
    public bool ignoreLayout;
}
