namespace Dunefall.Engine.Navigation;

/// <summary>Changes how the next survey of the ground treats the colliders on this object and below it.</summary>
public sealed class NavigationModifier : Component
{
    /// <summary>Kind of the ground on these colliders; null for the usual one.</summary>
    public int? area { get; set; }

    /// <summary>Leaves these colliders out of the survey.</summary>
    public bool isIgnored { get; set; }
}
