using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Locks parts of a screen for a while, such as everything that a lesson isn't about.</summary>
public static class PartOfScreen
{
    const float LockedAlpha = 0.4f;

    /// <summary>A part that doesn't answer is pale: nobody presses it in vain.</summary>
    public static void SetLocked(this CanvasGroup part, bool isLocked) =>
        (part.interactable, part.alpha) = (!isLocked, isLocked ? LockedAlpha : 1);
}
