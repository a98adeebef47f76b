using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>Finds moments at which something may appear that the player didn't ask for: no screen is open, there is no
/// news to read, the camera isn't on a flight, nobody steers the hero and nobody celebrates.</summary>
public static class QuietMoment
{
    const float QuietSeconds = 2;
    const float PauseSeconds = 0.4f;

    static double earliest;

    static QuietMoment() => ProcessState.OnReset(Forget);

    public static bool IsNow => GameTime.time >= earliest && IsNobodyBusy;

    /// <summary>True while a window is open.</summary>
    public static bool IsReading => KeyFocus.Owner is { waitsForCall: false };

    /// <summary>True while the counters are hidden, because the player watches a scene or leaves the place.</summary>
    public static bool IsWatching => UIManager.GetModule<UIGame>() is { IsShowed: false };

    public static bool IsNobodyBusy =>
        KeyFocus.Owner is null && Touches.Count == 0
        && User.GetInput() is { inputEnabled: true, JoystickDirection: { X: 0, Y: 0 } }
        && !CameraHandler.IsAway && !IsWatching && !UIRibbon.HasNews;

    /// <summary>Rules out quiet moments for this many seconds, or until the scene ends.</summary>
    public static void Postpone(float seconds)
    {
        SceneManager.Unloaded -= Leave;
        SceneManager.Unloaded += Leave;
        earliest = Math.Max(earliest, GameTime.time + seconds);
    }

    /// <summary>Runs the action after two quiet seconds in a row, so not while a finger is only lifted for the next
    /// step. Gives up after <paramref name="within"/> seconds, once <paramref name="isPointless"/> is true, and when
    /// the scene ends.</summary>
    public static void Await(Action action, float within = float.PositiveInfinity, Func<bool>? isPointless = null) =>
        Await(static () => IsNow, QuietSeconds, within, action, isPointless);

    /// <summary>Runs the action as soon as nobody is busy, even while <see cref="Postpone"/> rules out quiet moments.
    /// Meant for what is only shown and asks nothing of the player. Gives up once <paramref name="isPointless"/> is
    /// true.</summary>
    public static void AwaitPause(Action action, Func<bool>? isPointless = null) =>
        Await(static () => IsNobodyBusy, PauseSeconds, float.PositiveInfinity, action, isPointless);

    static void Await(Func<bool> isQuiet, float seconds, float within, Action action, Func<bool>? isPointless = null)
    {
        TickService.instance.StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            double end = GameTime.time + within;
            for (float quiet = 0; quiet < seconds; quiet = isQuiet() ? quiet + GameTime.deltaTime : 0)
            {
                if (GameTime.time > end || isPointless?.Invoke() == true)
                    yield break;
                yield return Wait.Frame;
            }
            action();
        }
    }

    static void Leave(Scene scene) => Forget();

    static void Forget() => earliest = 0;
}
