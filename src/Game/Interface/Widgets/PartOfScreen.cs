using Dunefall.Engine.Interface;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Locks parts of a screen for a while, such as everything that a lesson isn't about.</summary>
public static class PartOfScreen
{
    const float LockedAlpha = 0.4f;

    /// <summary>Locks or unlocks a part. A locked part is pale, so that nobody presses it in vain.</summary>
    public static void SetLocked(this CanvasGroup part, bool isLocked)
    {
        part.interactable = !isLocked;
        part.alpha = isLocked ? LockedAlpha : 1;
    }
}
