using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>Fades, locks or frees everything on and below its object together.</summary>
public sealed class CanvasGroup : Component
{
    public float alpha = 1;

    /// <summary>Whether buttons and sliders below it answer.</summary>
    public bool interactable = true;

    /// <summary>Off: touches pass through to what lies behind.</summary>
    public bool blocksTouches = true;
}
