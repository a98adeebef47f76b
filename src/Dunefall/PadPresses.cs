using System.IO;
using System.Linq;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Remembers short presses of gamepad buttons. raylib only sees whether a button is down when it looks, so it
/// misses presses that are over by then. Linux reports every press; on other systems short ones are lost.</summary>
static unsafe class PadPresses
{
    // Linux's numbers for reading without waiting, and for the two kinds of events.
    const int ReadWithoutWaiting = 0x800;
    const ushort Key = 1;
    const ushort Axis = 3;

    /// <summary>Events that can mean the upper of the four buttons on the right. The gamepad's maker decides which one
    /// it is; the first press that raylib also sees tells.</summary>
    static readonly (ushort, ushort, int)[] upperButtonEvents = [(Key, 0x133, 1), (Key, 0x134, 1)];

    static readonly Dictionary<(ushort Type, ushort Code, int Value), GamepadButton> buttons = new()
    {
        [(Key, 0x130, 1)] = GamepadButton.RightFaceDown,
        [(Key, 0x131, 1)] = GamepadButton.RightFaceRight,
        [(Key, 0x13A, 1)] = GamepadButton.MiddleLeft,
        [(Key, 0x13B, 1)] = GamepadButton.MiddleRight,
        [(Key, 0x220, 1)] = GamepadButton.LeftFaceUp,
        [(Key, 0x221, 1)] = GamepadButton.LeftFaceDown,
        [(Key, 0x222, 1)] = GamepadButton.LeftFaceLeft,
        [(Key, 0x223, 1)] = GamepadButton.LeftFaceRight,
        [(Axis, 0x10, -1)] = GamepadButton.LeftFaceLeft,
        [(Axis, 0x10, 1)] = GamepadButton.LeftFaceRight,
        [(Axis, 0x11, -1)] = GamepadButton.LeftFaceUp,
        [(Axis, 0x11, 1)] = GamepadButton.LeftFaceDown,
    };

    static readonly List<GamepadButton> waiting = [];
    static readonly List<GamepadButton> missed = [];
    static bool isConnected;
    static int pad = -1;

    /// <summary>Returns true if the button was pressed since the last frame without raylib noticing.</summary>
    public static bool HasMissed(GamepadButton button) => missed.Contains(button);

    /// <summary>Collects the presses since the last frame. Must be called once per frame.</summary>
    public static void Read()
    {
        OpenOrClose();
        missed.Clear();
        // raylib may notice a press of the last frame only now. It must not count twice.
        foreach (var button in waiting)
            if (!Raylib.IsGamepadButtonPressed(0, button))
                missed.Add(button);
        waiting.Clear();
        Event next;
        while (pad >= 0 && read(pad, &next, sizeof(Event)) == sizeof(Event))
            Note((next.Type, next.Code, next.Value));
    }

    static void Note((ushort, ushort, int) press)
    {
        if (Array.IndexOf(upperButtonEvents, press) >= 0 && Raylib.IsGamepadButtonPressed(0, GamepadButton.RightFaceUp))
            buttons[press] = GamepadButton.RightFaceUp;
        if (buttons.TryGetValue(press, out var button) && !Raylib.IsGamepadButtonPressed(0, button))
            waiting.Add(button);
    }

    static void OpenOrClose()
    {
        if (!OperatingSystem.IsLinux() || isConnected == Raylib.IsGamepadAvailable(0))
            return;
        isConnected = !isConnected;
        if (pad >= 0)
            _ = close(pad);
        pad = isConnected && FindFile() is { } file ? open(file, ReadWithoutWaiting) : -1;
    }

    /// <summary>Returns the gamepad's device file, which raylib has already opened.</summary>
    static string? FindFile() => new DirectoryInfo("/proc/self/fd").EnumerateFiles()
        .Select(static file => file.LinkTarget)
        .FirstOrDefault(static file => file?.StartsWith(Folder + "event", StringComparison.Ordinal) == true);
}
