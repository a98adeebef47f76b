namespace Dunefall.Engine.Interface;

/// <summary>Fades, locks or unlocks its object together with everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha = 1;

    /// <summary>Whether buttons and sliders in this group can be used.</summary>
    public bool interactable = true;

    /// <summary>Whether this group stops touches. Otherwise they reach what lies behind it.</summary>
    public bool blocksTouches = true;
}
