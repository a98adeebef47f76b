using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Remembers gamepad presses that are over before raylib looks, which only tells what is held at that moment.
/// Linux reports each press; on other systems such short ones are lost.</summary>
static unsafe class PadPresses
{
    /// <summary>Linux's own numbers: to read without waiting, and the kinds of events.</summary>
    const int ReadWithoutWaiting = 0x800;
    const ushort Key = 1;
    const ushort Axis = 3;

    /// <summary>The upper button is either of these two, which depends on the maker. The first long press
    /// tells.</summary>
    static readonly (ushort, ushort, int)[] perhapsUpper = [(Key, 0x133, 1), (Key, 0x134, 1)];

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
    static bool isThere;
    static int pad = -1;

    /// <summary>Whether the button was pressed since the last frame without raylib noticing.</summary>
    public static bool HasMissed(GamepadButton button) => missed.Contains(button);

    /// <summary>Gathers the presses since the last frame. Call it once a frame.</summary>
    public static void Read()
    {
        Follow();
        missed.Clear();
        // A press that came after raylib had looked in the last frame may be noticed only now.
        missed.AddRange(waiting.Where(static button => !Raylib.IsGamepadButtonPressed(0, button)));
        waiting.Clear();
        Event next;
        while (pad >= 0 && read(pad, &next, sizeof(Event)) == sizeof(Event))
            Note((next.Type, next.Code, next.Value));
    }

    static void Note((ushort, ushort, int) press)
    {
        if (Array.IndexOf(perhapsUpper, press) >= 0 && Raylib.IsGamepadButtonPressed(0, GamepadButton.RightFaceUp))
            buttons[press] = GamepadButton.RightFaceUp;
        if (buttons.TryGetValue(press, out var button) && !Raylib.IsGamepadButtonPressed(0, button))
            waiting.Add(button);
    }

    static void Follow()
    {
        if (!OperatingSystem.IsLinux() || isThere == Raylib.IsGamepadAvailable(0))
            return;
        isThere = !isThere;
        if (pad >= 0)
            _ = close(pad);
        pad = isThere && FindFile() is { } file ? open(file, ReadWithoutWaiting) : -1;
    }

    /// <summary>Raylib has the gamepad's file open already.</summary>
    static string? FindFile() => new DirectoryInfo("/proc/self/fd").EnumerateFiles()
        .Select(static file => file.LinkTarget)
        .FirstOrDefault(static file => file?.StartsWith(Folder + "event", StringComparison.Ordinal) == true);
}
