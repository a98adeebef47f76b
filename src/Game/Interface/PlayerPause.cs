using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Buttons;

namespace Dunefall.Game.Interface;

/// <summary>Measures for how long the player has paused: he sees the place, neither steers nor strikes, and no button
/// under his thumb or his Enter key waits for him.</summary>
sealed class PlayerPause
{
    /// <summary>Seconds of a pause after which the camera may fly.</summary>
    const float BeforeFlight = 0.4f;

    /// <summary>Seconds of a pause in which nothing else happens, after which the player may be asked something. A
    /// finger that is only lifted for the next step is back before that.</summary>
    const float BeforeQuestion = 2;

    /// <summary>Seconds for which a button in the world, such as that of a price, waits for the player's finger or his
    /// Enter key.</summary>
    const float ToTouch = 5;

    double workedUntil;
    float readySeconds;
    float seconds;
    float quietSeconds;

    /// <summary>Seconds since the player has last touched the screen, steered or used keys.</summary>
    public float UntouchedSeconds { get; private set; }

    /// <summary>True while the player touches the screen or presses a key, so that he is certainly there.</summary>
    public static bool IsTouching =>
        Touches.Count > 0 || Keys.Arrows != default || Keys.WentDown(MenuKey.Confirm);

    public bool IsSteering => User.GetInput().JoystickDirection != default;

    public bool IsBusy => KeyFocus.Owner is not null || IsTouching || IsSteering
        || GameTime.time < workedUntil || !User.GetInput().inputEnabled || PressedByKeys.IsGameOn
        || PressedByKeys.IsAnyReady && readySeconds < ToTouch;

    public void NoteWork(float length) => workedUntil = Math.Max(workedUntil, GameTime.time + length);

    /// <summary>Called in every frame. <paramref name="isQuiet"/> tells whether there is nothing else to see
    /// now.</summary>
    public void Measure(bool isQuiet)
    {
        readySeconds = PressedByKeys.IsAnyReady ? readySeconds + GameTime.deltaTime : 0;
        bool isBusy = IsBusy || !User.GetInput().IsPlaceSeen;
        seconds = isBusy ? 0 : seconds + GameTime.deltaTime;
        quietSeconds = isBusy || !isQuiet ? 0 : quietSeconds + GameTime.deltaTime;
        UntouchedSeconds = IsTouching ? 0 : UntouchedSeconds + GameTime.deltaTime;
    }

    /// <summary>Lets an act wait for a pause. Returns true once it may begin: the pause is long enough, or the act has
    /// lost its patience. Called once in a frame.</summary>
    public bool Await(Act act)
    {
        act.IsInPause = act.Rank > Rank.Flight ? quietSeconds >= BeforeQuestion : seconds >= BeforeFlight;
        act.WaitedSeconds += GameTime.deltaTime;
        return act.IsInPause || act.WaitedSeconds >= act.patience;
    }
}
