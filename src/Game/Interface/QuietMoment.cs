using System;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>When the player can be asked something that he didn't ask for: he uses no screen, watches no flight of the camera and has
/// let go.</summary>
public static class QuietMoment
{
    const float SecondsToLook = 3;

    public static bool IsNow =>
        KeyFocus.Owner is null && Touches.Count == 0 && User.GetInput().inputEnabled && UIManager.GetModule<UIGame>() is not { IsShowed: false };

    /// <summary>Does it then. The wish goes with its scene.</summary>
    public static void Await(Action action)
    {
        if (IsNow)
            action();
        else
            TickService.instance.DelayCall(SecondsToLook, () => Await(action));
    }
}
