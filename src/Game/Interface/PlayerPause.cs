using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Buttons;

namespace Dunefall.Game.Interface;

/// <summary>Measures for how long the player has paused: he neither steers nor strikes, and no button under his thumb
/// or his Enter key waits for him.</summary>
sealed class PlayerPause
{
    /// <summary>Seconds of a pause after which the camera may fly.</summary>
    const float BeforeFlight = 0.4f;

    /// <summary>Seconds of a pause in which nothing else happens, after which the player may be asked something. A
    /// finger that is only lifted for the next step is back before that.</summary>
    const float BeforeQuestion = 2;

    double workedUntil;
    float seconds;
    float quietSeconds;

    /// <summary>Seconds since the player has last touched the screen or steered.</summary>
    public float UntouchedSeconds { get; private set; }

    public bool IsSteering => User.GetInput().JoystickDirection != default;

    public bool IsBusy => KeyFocus.Owner is not null || Touches.Count > 0 || IsSteering
        || GameTime.time < workedUntil || !User.GetInput().inputEnabled || PressedByKeys.IsAnyReady;

    public void NoteWork(float length) => workedUntil = Math.Max(workedUntil, GameTime.time + length);

    /// <summary>Called in every frame. <paramref name="isQuiet"/> tells whether there is nothing else to see
    /// now.</summary>
    public void Measure(bool isQuiet)
    {
        bool isBusy = IsBusy;
        seconds = isBusy ? 0 : seconds + GameTime.deltaTime;
        quietSeconds = isBusy || !isQuiet ? 0 : quietSeconds + GameTime.deltaTime;
        UntouchedSeconds = Touches.Count > 0 ? 0 : UntouchedSeconds + GameTime.deltaTime;
    }

    /// <summary>Returns whether an act may begin that takes the player out of his play: the pause is long enough, or
    /// the act has waited for one long enough.</summary>
    public bool Allows(Act act)
    {
        act.MayInterrupt = act.Rank > Rank.Flight ? quietSeconds >= BeforeQuestion : seconds >= BeforeFlight;
        act.WaitedSeconds += GameTime.deltaTime;
        return act.MayInterrupt || act.WaitedSeconds >= act.patience;
    }
}
