using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// Says how the next survey takes the colliders on this object and below.
public sealed class NavigationModifier : Component
{
    /// The kind of ground, when it differs from the rest.
    public int? area { get; set; }

    /// As if they weren't there.
    public bool isIgnored { get; set; }
}
