using System.IO;
using System.Linq;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Remembers short presses of the buttons of all gamepads. raylib only sees whether a button is down when it
/// looks, so it misses presses that are over by then. Linux reports every press; on other systems short ones are
/// lost.</summary>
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

    /// <summary>An open device file for each gamepad.</summary>
    static readonly List<int> files = [];

    /// <summary>The event that means the upper button, with the file of each gamepad that has reported it.</summary>
    static readonly HashSet<(int File, (ushort, ushort, int) Press)> upperButtons = [];
    static int connected;

    /// <summary>Returns true if the button was pressed since the last frame without raylib noticing.</summary>
    public static bool HasMissed(GamepadButton button) => missed.Contains(button);

    /// <summary>Collects the presses since the last frame. Must be called once per frame.</summary>
    public static void Read(Gamepads pads)
    {
        if (OperatingSystem.IsLinux() && connected != Devices.ConnectedPads)
            Open();
        missed.Clear();
        // raylib may notice a press of the last frame only now. It must not count twice.
        foreach (var button in waiting)
            if (!pads.HasNoticed(button))
                missed.Add(button);
        waiting.Clear();
        Event next;
        foreach (int file in files)
            while (read(file, &next, sizeof(Event)) == sizeof(Event))
                Note(file, (next.Type, next.Code, next.Value), pads);
    }

    /// <summary>Notes an event of the gamepad with this file.</summary>
    internal static void Note(int file, (ushort, ushort, int) press, Gamepads pads)
    {
        if (Array.IndexOf(upperButtonEvents, press) >= 0 && pads.HasNoticed(GamepadButton.RightFaceUp))
            upperButtons.Add((file, press));
        var button = upperButtons.Contains((file, press)) ? GamepadButton.RightFaceUp
            : buttons.GetValueOrDefault(press);
        if (button != GamepadButton.Unknown && !pads.HasNoticed(button))
            waiting.Add(button);
    }

    /// <summary>Opens the device files of the gamepads that are connected now, which raylib has opened
    /// already.</summary>
    static void Open()
    {
        connected = Devices.ConnectedPads;
        foreach (int file in files)
            _ = close(file);
        files.Clear();
        upperButtons.Clear();
        var names = new DirectoryInfo("/proc/self/fd").EnumerateFiles()
            .Select(static file => file.LinkTarget)
            .Where(static file => file?.StartsWith(Folder + "event", StringComparison.Ordinal) == true);
        foreach (string? name in names.Distinct().ToArray())
            if (open(name!, ReadWithoutWaiting) is >= 0 and var file)
                files.Add(file);
    }
}
