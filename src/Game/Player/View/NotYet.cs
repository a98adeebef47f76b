using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Player.Giving;

namespace Dunefall.Game.Player.View;

/// <summary>Shows a sign in front of something that the hero can't use yet, when he stops there or the camera shows it.
/// The sign says what the thing is and what it waits for.</summary>
public static class NotYet
{
    const float SecondsToRead = 2;
    const int FontSize = 32;

    /// <summary>Seconds that the hero has to stand before a sign appears. By then, a price board at the same place
    /// has opened.</summary>
    const float SecondsToStop = 0.5f;

    /// <summary>Metres from the feet of the hero, or from the place that is shown, to the sign.</summary>
    static readonly Vector3 before = new(0, 0.4f, -1.5f);

    static TextIconPopup? sign;

    static NotYet() => ProcessState.OnReset(static () => sign = null);

    static PopupsController? Popups => UIManager.GetModule<PopupsController>();

    static bool IsPlaceTaken =>
        Array.Exists(World.actualWorld?.All<IBoardBeforeHero>() ?? [], static board => board.IsNear);

    /// <summary>Whether the player isn't reading another sign.</summary>
    public static bool IsFree => Popups?.isPopupRunning<TextIconPopup>() == false;

    /// <summary>Returns true if the hero has stopped, the player isn't reading another sign, and no price board
    /// hangs in front of the hero.</summary>
    public static bool CanTell(PlayerRoot hero) =>
        User.GetInput().JoystickDirection == default
        && hero.Get<Player_Halt>() is { StandingSeconds: >= SecondsToStop } && IsFree && !IsPlaceTaken;

    public static void Tell(Vector3 place, string what, string waitsFor, Sprite? picture)
    {
        sign = Popups?.RunPopup<TextIconPopup>("Require Level Popup 2", SecondsToRead, new Vector2(0.01f))
            ?.SetPositionData(PopupSpace.WorldSpace, place + before)
            .SetText(what, FontSize)
            .SetText2(waitsFor, FontSize);
        if (picture is not null)
            sign?.SetSprite(picture);
        sign?.onClose += static _ => sign = null;
    }

    /// <summary>Removes the sign, because a price board opens in its place.</summary>
    public static void MakeRoom()
    {
        if (sign is not null)
            Popups?.ClosePopup(sign);
    }
}
