using System.IO;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Dunefall.Engine.Input;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Makes the player's gamepad vibrate, which raylib can't do. On macOS gamepads never vibrate, because the
/// system has no simple way to do it.</summary>
static unsafe partial class Rumble
{
    // Linux's numbers for opening a file to read and write, for storing an effect, for the kind of effect, and for
    // playing it.
    const int ReadWrite = 2;
    const uint KeepEffect = 0x40304580;
    const ushort RumbleEffect = 0x50;
    const ushort PlayEffect = 0x15;

    static Effect effect;

    /// <summary>The gamepad's open device file on Linux. It is −1 if no gamepad can vibrate, and null until one has
    /// been looked for.</summary>
    static int? pad;

    static Task playing = Task.CompletedTask;

    /// <summary>Plays a short vibration. Some drivers take seconds for it, so it happens on another thread, and
    /// vibrations that are wanted in the meantime are left out.</summary>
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

    /// <summary>Stores the effect in the gamepad and starts it. It ends by itself.</summary>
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

    /// <summary>Opens the first input device that can vibrate and that the player is allowed to use. Returns −1 if
    /// there is none.</summary>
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
