using SDL;
using static SDL.SDL3;

namespace Dunefall;

/// <summary>A connected gamepad. What it already reports as pushed when it is plugged in counts only once it has been
/// released, because some devices that only look like a gamepad report a push that never ends.</summary>
sealed unsafe class Gamepad(SDL_JoystickID number) : IDisposable
{
    /// <summary>Nanoseconds within which a new gamepad reports what is already pushed.</summary>
    const ulong LongestGreeting = 100_000_000;

    /// <summary>How far a stick moves before it counts, as a share of its full way. Few sticks rest exactly in the
    /// middle.</summary>
    const float StickDeadZone = 0.2f;

    /// <summary>Nanoseconds that a gamepad may take to begin a vibration. Meanwhile, the library reads no gamepad, and
    /// the hero runs on.</summary>
    const ulong LongestDelay = 200_000_000;

    readonly SDL_Gamepad* device = SDL_OpenGamepad(number);
    readonly ulong pluggedIn = SDL_GetTicksNS();
    bool hasStickRested;
    bool isSlow;

    bool IsNew => SDL_GetTicksNS() < pluggedIn + LongestGreeting;

    /// <summary>A bit for each button that is down.</summary>
    public int Down { get; private set; }

    /// <summary>Takes note that a button has gone down or up. Returns true if that is a press that counts.</summary>
    public bool Note(in SDL_GamepadButtonEvent change)
    {
        int bit = 1 << change.button;
        bool isPress = change.down && !IsNew;
        Down = isPress ? Down | bit : Down & ~bit;
        return isPress;
    }

    /// <summary>Returns where the left stick points, with a length of at most 1 and y upwards.</summary>
    public Vector2 ReadStick()
    {
        var stick = new Vector2(
            SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX),
            -SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY)) / short.MaxValue;
        float push = stick.Length();
        hasStickRested |= push <= StickDeadZone && !IsNew;
        return push <= StickDeadZone || !hasStickRested
            ? Vector2.Zero
            : stick / push * Math.Min(1, (push - StickDeadZone) / (1 - StickDeadZone));
    }

    /// <summary>Vibrates with a force of up to 65,535. A gamepad that has taken too long for it once doesn't vibrate
    /// any more.</summary>
    public void Vibrate(ushort force, uint milliseconds)
    {
        if (isSlow)
            return;
        ulong begin = SDL_GetTicksNS();
        SDL_RumbleGamepad(device, force, force, milliseconds);
        isSlow = SDL_GetTicksNS() > begin + LongestDelay;
    }

    public void Dispose() => SDL_CloseGamepad(device);
}
