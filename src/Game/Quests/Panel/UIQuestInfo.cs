using Dunefall.Game.Core.UI;

namespace Dunefall.Game.Quests.Panel;

/// Shows the player the present step of the story.
public sealed class UIQuestInfo : UIElement
{
    bool isCameraTweenActive;

    /// Gives way to a flight of the camera; comes back when it is over.
    public void HideOnCameraTween(bool active)
    {
        isCameraTweenActive = active;
        if (!isCameraTweenActive)
            Show();
    }
}
