using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Navigation;

/// <summary>Says how the next survey takes the colliders on this object and below.</summary>
public sealed class NavigationModifier : Component
{
    /// <summary>The kind of ground, when it differs from the rest.</summary>
    public int? area { get; set; }

    /// <summary>As if they weren't there.</summary>
    public bool isIgnored { get; set; }
}
