using System;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>When the player can be asked something that he didn't ask for: he uses no screen, watches no flight of the camera, has
/// let go, and nobody celebrates.</summary>
public static class QuietMoment
{
    const float SecondsToLook = 1.5f;
    const int LooksInARow = 2;

    static double next;

    static QuietMoment() => ProcessState.OnReset(static () => next = 0);

    public static bool IsNow =>
        GameTime.time >= next &&
        KeyFocus.Owner is null && Touches.Count == 0 && User.GetInput().inputEnabled && UIManager.GetModule<UIGame>() is not { IsShowed: false };

    /// <summary>There is none for so many seconds.</summary>
    public static void Postpone(float seconds) => next = GameTime.time + seconds;

    /// <summary>Does it then, unless the finger was only lifted for the next step. The wish goes with its scene.</summary>
    public static void Await(Action action) => Look(action, quietLooks: 0);

    static void Look(Action action, int quietLooks)
    {
        quietLooks = IsNow ? quietLooks + 1 : 0;
        if (quietLooks == LooksInARow)
            action();
        else
            TickService.instance.DelayCall(SecondsToLook, () => Look(action, quietLooks));
    }
}
