using System;
using System.Collections.Generic;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>When the player can be asked something that he didn't ask for: he uses no screen, watches no flight of the
/// camera, has let go, and nobody celebrates.</summary>
public static class QuietMoment
{
    const float SecondsToWait = 2;
    const float SecondsToPause = 0.4f;

    static double next;

    static QuietMoment() => ProcessState.OnReset(Forget);

    public static bool IsNow => GameTime.time >= next && IsNobodyBusy;

    /// <summary>A window is open.</summary>
    public static bool IsReading => KeyFocus.Owner is { waitsForCall: false };

    /// <summary>True while the counters are hidden: the player watches a scene, or leaves.</summary>
    public static bool IsWatching => UIManager.GetModule<UIGame>() is { IsShowed: false };

    public static bool IsNobodyBusy =>
        KeyFocus.Owner is null && Touches.Count == 0 && User.GetInput().inputEnabled
        && !CameraHandler.IsAway && !IsWatching;

    /// <summary>There is none for so many seconds, unless the player leaves.</summary>
    public static void Postpone(float seconds)
    {
        SceneManager.Unloaded -= Leave;
        SceneManager.Unloaded += Leave;
        next = Math.Max(next, GameTime.time + seconds);
    }

    /// <summary>Does it then, unless the finger was only lifted for the next step, or more seconds than that have gone
    /// by. The wish goes with its scene.</summary>
    public static void Await(Action action, float within = float.PositiveInfinity) =>
        Await(static () => IsNow, SecondsToWait, within, action);

    /// <summary>For what is only to be seen: does it as soon as nobody is busy, whatever else is to come.</summary>
    public static void AwaitPause(Action action) =>
        Await(static () => IsNobodyBusy, SecondsToPause, float.PositiveInfinity, action);

    static void Await(Func<bool> isQuiet, float seconds, float within, Action action)
    {
        TickService.instance.StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            double end = GameTime.time + within;
            for (float quiet = 0; quiet < seconds; quiet = isQuiet() ? quiet + GameTime.deltaTime : 0)
            {
                if (GameTime.time > end)
                    yield break;
                yield return Wait.Frame;
            }
            action();
        }
    }

    static void Leave(Scene scene) => Forget();

    static void Forget() => next = 0;
}
