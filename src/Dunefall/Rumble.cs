using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Dunefall.Engine.Input;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Lets the player feel the game's impulses in his gamepad, which raylib can't. On macOS there is no plain way
/// to it.</summary>
static unsafe partial class Rumble
{
    /// <summary>Linux's own numbers: to read and write, to keep an effect, and its kind; the event that plays
    /// it.</summary>
    const int ReadWrite = 2;
    const uint KeepEffect = 0x40304580;
    const ushort RumbleEffect = 0x50;
    const ushort PlayEffect = 0x15;

    static Effect effect;

    /// <summary>Its file on Linux: −1 when it can't rumble, null while nobody has looked.</summary>
    static int? pad;

    static Task playing = Task.CompletedTask;

    /// <summary>Some drivers take seconds for an impulse. Nobody waits for them, and those that come meanwhile are left
    /// out.</summary>
    public static void Play(HapticStrength strength)
    {
        bool isThere = Raylib.IsGamepadAvailable(0);
        if (playing.IsCompleted)
            playing = Task.Run(isThere ? () => PlayNow(strength) : Forget);
    }

    static void PlayNow(HapticStrength strength)
    {
        var (force, milliseconds) = strength switch
        {
            HapticStrength.Light => ((ushort)0x5000, (ushort)40),
            HapticStrength.Medium => ((ushort)0x9000, (ushort)60),
            _ => (ushort.MaxValue, (ushort)90),
        };
        if (OperatingSystem.IsWindows())
            PlayOnWindows(force, milliseconds);
        else if (OperatingSystem.IsLinux())
            PlayOnLinux(force, milliseconds);
    }

    static void PlayOnWindows(ushort force, int milliseconds)
    {
        _ = XInputSetState(0, new Motors(force, force));
        _ = Task.Delay(milliseconds).ContinueWith(static _ => XInputSetState(0, default), TaskScheduler.Default);
    }

    /// <summary>The system ends the effect by itself.</summary>
    static void PlayOnLinux(ushort force, ushort milliseconds)
    {
        if ((pad ??= Find()) is not (>= 0 and var file))
            return;
        effect.Strong = force;
        effect.Weak = force;
        effect.Length = milliseconds;
        fixed (Effect* kept = &effect)
            if (ioctl(file, KeepEffect, kept) < 0)
                return;
        var play = new Event { Type = PlayEffect, Code = (ushort)effect.Number, Value = 1 };
        _ = write(file, &play, sizeof(Event));
    }

    /// <summary>Of all input devices that the player may use, the first that can rumble.</summary>
    static int Find()
    {
        effect = new Effect { Type = RumbleEffect, Number = -1 };
        foreach (string file in Directory.Exists(Folder) ? Directory.GetFiles(Folder, "event*") : [])
        {
            int found = open(file, ReadWrite);
            if (found < 0)
                continue;
            fixed (Effect* kept = &effect)
                if (ioctl(found, KeepEffect, kept) >= 0)
                    return found;
            _ = close(found);
        }
        return -1;
    }

    static void Forget()
    {
        if (pad >= 0)
            _ = close(pad.Value);
        pad = null;
    }

    readonly record struct Motors(ushort Left, ushort Right);

    [StructLayout(LayoutKind.Explicit, Size = 48)]
    struct Effect
    {
        [FieldOffset(0)] public ushort Type;
        [FieldOffset(2)] public short Number;
        [FieldOffset(10)] public ushort Length;
        [FieldOffset(16)] public ushort Strong;
        [FieldOffset(18)] public ushort Weak;
    }

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputSetState(uint pad, in Motors motors);
}
