using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// Fades, locks or frees everything on and below its object together.
public sealed class CanvasGroup : Component
{
    public float alpha = 1;

    /// Whether buttons and sliders below it answer.
    public bool interactable = true;

    /// Off: touches pass through to what lies behind.
    public bool blocksTouches = true;
}
