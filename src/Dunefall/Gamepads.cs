using System.Threading;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Dunefall;

/// <summary>All connected gamepads together, so that the player can use any of them. They have a thread of their own,
/// because a gamepad may take long to answer.</summary>
sealed unsafe class Gamepads : IDisposable
{
    const int MillisecondsBetweenLooks = 4;
    const int MillisecondsWithoutGamepad = 250;
    const int MillisecondsToEnd = 500;

    /// <summary>Nanoseconds within which the same press of a second gamepad doesn't count. Some programs pass on what a
    /// gamepad does as if there was a second one.</summary>
    const ulong LongestEcho = 100_000_000;

    readonly Dictionary<SDL_JoystickID, Gamepad> connected = [];

    /// <summary>The last press of each button that counted.</summary>
    readonly SDL_GamepadButtonEvent[] lastPresses =
        new SDL_GamepadButtonEvent[(int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT];

    readonly ManualResetEvent ending = new(false);
    Thread? watcher;

    /// <summary>Guards what the game and the gamepads' thread tell each other: <see cref="next"/> and
    /// <see cref="wanted"/>.</summary>
    readonly Lock exchange = new();
    Report next;
    HapticStrength? wanted;
    Report frame;

    /// <summary>State of all gamepads together, with a bit for each button.</summary>
    record struct Report(bool AreConnected, int Down, int Pressed, Vector2 Stick);

    public bool AreConnected => frame.AreConnected;

    /// <summary>Direction of the stick that is pushed farthest, with a length of at most 1.</summary>
    public Vector2 Stick => frame.Stick;

    public bool IsDown(SDL_GamepadButton button) => (frame.Down & 1 << (int)button) != 0;

    /// <summary>Tells whether the button was pressed since the last frame, even if it has been released
    /// already.</summary>
    public bool WentDown(SDL_GamepadButton button) => (frame.Pressed & 1 << (int)button) != 0;

    /// <summary>Takes over what the gamepads have done since the last frame, unless it was meant for another program.
    /// Must be called once per frame.</summary>
    public void Read(bool isMeantForGame)
    {
        lock (exchange)
        {
            frame = isMeantForGame ? next : new Report { AreConnected = next.AreConnected };
            next.Pressed = 0;
        }
    }

    /// <summary>Makes all gamepads vibrate for a moment, unless the player uses them for another program
    /// now.</summary>
    public void Vibrate(HapticStrength strength)
    {
        if (!Application.HasFocus)
            return;
        lock (exchange)
            wanted = strength;
    }

    /// <summary>Begins to watch the gamepads. Until then, none counts as connected.</summary>
    public void Start()
    {
        watcher = new Thread(WatchUntilEnd) { IsBackground = true, Name = "Gamepads" };
        watcher.Start();
    }

    public void Dispose()
    {
        ending.Set();
        watcher?.Join(MillisecondsToEnd);
    }

    void WatchUntilEnd()
    {
        try
        {
            Open();
        }
        catch (Exception error)
        {
            Log.Message(error.ToString());
            Log.Warning("No gamepad can be used, because the library that reads them doesn't start");
            return;
        }
        do
            Look();
        while (!ending.WaitOne(connected.Count > 0 ? MillisecondsBetweenLooks : MillisecondsWithoutGamepad));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>Starts the library that reads gamepads. Left to itself, it would also handle the signals that end the
    /// game, and listen only while a window of its own is in front.</summary>
    internal static void Open()
    {
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        // Windows reports what gamepads do only to a thread that waits for messages.
        SDL_SetHint(SDL_HINT_JOYSTICK_THREAD, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_GAMEPAD))
            throw new NotSupportedException(SDL_GetError());
        if (!SDL_HasGamepad())
            Log.Message("No gamepad is connected yet");
    }

    /// <summary>Collects what the gamepads have done since the last call, and passes on the vibration that the game
    /// wants.</summary>
    internal void Look()
    {
        int pressed = 0;
        SDL_Event news;
        while (SDL_PollEvent(&news))
            switch (news.Type)
            {
                case SDL_EVENT_GAMEPAD_ADDED:
                    connected[news.gdevice.which] = new Gamepad(news.gdevice.which);
                    break;
                case SDL_EVENT_GAMEPAD_REMOVED:
                    if (connected.Remove(news.gdevice.which, out var gone))
                        gone.Dispose();
                    break;
                case SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EVENT_GAMEPAD_BUTTON_UP:
                    if (connected[news.gbutton.which].Note(news.gbutton) && !IsEcho(news.gbutton))
                        pressed |= 1 << news.gbutton.button;
                    break;
            }

        int down = 0;
        var stick = Vector2.Zero;
        foreach (var pad in connected.Values)
        {
            down |= pad.Down;
            var push = pad.ReadStick();
            if (push.LengthSquared() > stick.LengthSquared())
                stick = push;
        }
        HapticStrength? vibration;
        lock (exchange)
        {
            next = new Report(connected.Count > 0, down, next.Pressed | pressed, stick);
            (vibration, wanted) = (wanted, null);
        }
        if (vibration is { } strength)
            Play(strength);
    }

    bool IsEcho(in SDL_GamepadButtonEvent press)
    {
        ref var last = ref lastPresses[press.button];
        if (last.which != press.which && press.timestamp < last.timestamp + LongestEcho)
            return true;
        last = press;
        return false;
    }

    void Play(HapticStrength strength)
    {
        var (force, milliseconds) = strength switch
        {
            HapticStrength.Light => ((ushort)0x5000, 40u),
            HapticStrength.Medium => ((ushort)0x9000, 60u),
            _ => (ushort.MaxValue, 90u),
        };
        foreach (var pad in connected.Values)
            pad.Vibrate(force, milliseconds);
    }
}
