namespace Dunefall.Engine.Interface;

/// <summary>Fades, locks or unlocks its object together with everything below it.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha = 1;

    /// <summary>Whether buttons and sliders in this group can be used.</summary>
    public bool interactable = true;

    /// <summary>Whether this group stops touches. Otherwise they reach what lies behind it.</summary>
    public bool blocksTouches = true;

    /// <summary>Lets the group appear or fade away by this share of its full strength. Nothing in a group that fades
    /// away can be pressed any more.</summary>
    public void Fade(bool isShown, float share)
    {
        alpha = Math.Clamp(alpha + (isShown ? share : -share), 0, 1);
        interactable = blocksTouches = isShown;
    }
}
