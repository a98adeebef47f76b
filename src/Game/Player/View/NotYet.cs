using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;

namespace Dunefall.Game.Player.View;

/// <summary>Shows a sign in front of a hero who stops at something that he can't use yet. It says what the thing is and
/// what it waits for.</summary>
public static class NotYet
{
    const float SecondsToRead = 2;
    const int FontSize = 32;

    /// <summary>Distance in metres from the hero to the sign, to a place that no counter on the screen
    /// covers.</summary>
    static readonly Vector3 beforeHim = new(0, 0.4f, -1.5f);

    /// <summary>True if the hero stands still and no other sign is being read, because two side by side would confuse
    /// the player.</summary>
    public static bool CanTell =>
        User.GetInput().JoystickDirection == default && Popups?.isPopupRunning<TextIconPopup>() == false;

    static PopupsController? Popups => UIManager.GetModule<PopupsController>();

    public static void Tell(PlayerRoot hero, string what, string waitsFor, Sprite? picture)
    {
        var popup = Popups?.RunPopup<TextIconPopup>("Require Level Popup 2", SecondsToRead, new Vector2(0.01f))
            ?.SetPositionData(PopupSpace.WorldSpace, hero.transform.Position + beforeHim)
            .SetText(what, FontSize)
            .SetText2(waitsFor, FontSize);
        if (picture is not null)
            popup?.SetSprite(picture);
    }
}
