using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;

namespace Dunefall.Game.Player.View;

/// <summary>A sign before a hero who stops at something that he can't use yet: what that is, and what it waits
/// for.</summary>
public static class NotYet
{
    const float SecondsToRead = 2;
    const int FontSize = 32;

    /// <summary>Metres from the hero to the sign, where no counter covers it.</summary>
    static readonly Vector3 beforeHim = new(0, 0.4f, -1.5f);

    /// <summary>The hero stands still, and no other sign is being read: two side by side would only confuse.</summary>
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
