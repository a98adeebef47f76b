using SDL;
using static SDL.SDL3;

namespace Dunefall;

/// <summary>A connected gamepad. What it already reports as pushed when it is plugged in counts only once it has been
/// released, because some devices that only look like a gamepad report a push that never ends.</summary>
sealed unsafe class Gamepad(SDL_JoystickID number) : IDisposable
{
    /// <summary>Nanoseconds within which a new gamepad reports what is already pushed.</summary>
    const ulong LongestGreeting = 100_000_000;

    /// <summary>Nanoseconds that a gamepad may take to begin a vibration. Meanwhile, the library reads no gamepad, and
    /// the hero runs on.</summary>
    const ulong LongestDelay = 200_000_000;

    readonly SDL_Gamepad* device = SDL_OpenGamepad(number);
    readonly ulong pluggedIn = SDL_GetTicksNS();
    readonly Stick stick = new();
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
        if (IsNew)
            return Vector2.Zero;
        var position = new Vector2(
            SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX),
            -SDL_GetGamepadAxis(device, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY)) / short.MaxValue;
        return stick.Read(position, SDL_GetTicksNS() / 1e9);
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
