using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Player.Giving;

namespace Dunefall.Game.Player.View;

/// <summary>Shows a sign in front of a hero who stops at something that he can't use yet. It says what the thing is and
/// what it waits for.</summary>
public static class NotYet
{
    const float SecondsToRead = 2;
    const int FontSize = 32;

    /// <summary>Seconds that the hero has to stand before a sign appears. By then, a price board at the same place
    /// has opened.</summary>
    const float SecondsToStop = 0.5f;

    /// <summary>Distance in metres from the hero to the sign, to a place that no counter on the screen
    /// covers.</summary>
    static readonly Vector3 beforeHim = new(0, 0.4f, -1.5f);

    static TextIconPopup? sign;

    static NotYet() => ProcessState.OnReset(static () => sign = null);

    static PopupsController? Popups => UIManager.GetModule<PopupsController>();

    static bool IsPlaceTaken =>
        Array.Exists(World.actualWorld?.All<IBoardBeforeHero>() ?? [], static board => board.IsNear);

    /// <summary>Returns true if the hero has stopped, the player isn't reading another sign, and no price board
    /// hangs in front of the hero.</summary>
    public static bool CanTell(PlayerRoot hero) =>
        User.GetInput().JoystickDirection == default
        && hero.Get<Player_Halt>() is { StandingSeconds: >= SecondsToStop }
        && Popups?.isPopupRunning<TextIconPopup>() == false && !IsPlaceTaken;

    public static void Tell(PlayerRoot hero, string what, string waitsFor, Sprite? picture)
    {
        sign = Popups?.RunPopup<TextIconPopup>("Require Level Popup 2", SecondsToRead, new Vector2(0.01f))
            ?.SetPositionData(PopupSpace.WorldSpace, hero.transform.Position + beforeHim)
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
