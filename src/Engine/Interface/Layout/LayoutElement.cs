using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface.Layout;

/// Tells the group above how to treat this child.
public sealed class LayoutElement : Component
{
    /// Stays where its anchors hold it.
    public bool ignoreLayout;
}
