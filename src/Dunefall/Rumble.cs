using System.IO;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using Dunefall.Engine.Input;
using Raylib_cs;
using static Dunefall.InputFile;

namespace Dunefall;

/// <summary>Makes all connected gamepads vibrate, which raylib can't do. On macOS gamepads never vibrate, because the
/// system has no simple way to do it.</summary>
static unsafe partial class Rumble
{
    // Linux's numbers for opening a file to read and write, for storing an effect, for the kind of effect, and for
    // playing it.
    const int ReadWrite = 2;
    const uint KeepEffect = 0x40304580;
    const ushort RumbleEffect = 0x50;
    const ushort PlayEffect = 0x15;

    /// <summary>On Linux, the open device file of each gamepad that can vibrate, and the number of its
    /// effect.</summary>
    static readonly List<(int File, short Effect)> pads = [];

    /// <summary>The gamepads that were connected when the files were opened, or 0 if they have to be opened
    /// again.</summary>
    static int connected;

    static Task playing = Task.CompletedTask;

    /// <summary>Plays a short vibration. Some drivers take seconds for it, so it happens on another thread, and
    /// vibrations that are wanted in the meantime are left out.</summary>
    public static void Play(HapticStrength strength)
    {
        int now = Devices.ConnectedPads;
        if (now != 0 && playing.IsCompleted)
            playing = Task.Run(() => PlayNow(strength, now));
    }

    static void PlayNow(HapticStrength strength, int nowConnected)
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
        {
            if (connected != nowConnected)
                Open();
            connected = nowConnected;
            PlayOnLinux(force, milliseconds);
        }
    }

    static void PlayOnWindows(ushort force, int milliseconds)
    {
        Turn(force);
        _ = Task.Delay(milliseconds).ContinueWith(static _ => Turn(0), TaskScheduler.Default);

        static void Turn(ushort force)
        {
            for (uint pad = 0; pad < Gamepads.Most; pad++)
                _ = XInputSetState(pad, new Motors(force, force));
        }
    }

    /// <summary>Stores the effect in each gamepad and starts it. It ends by itself.</summary>
    static void PlayOnLinux(ushort force, ushort milliseconds)
    {
        foreach (var (file, number) in pads)
        {
            var effect = new Effect
            {
                Type = RumbleEffect, Number = number, Length = milliseconds, Strong = force, Weak = force,
            };
            if (ioctl(file, KeepEffect, &effect) < 0)
            {
                connected = 0;
                continue;
            }
            var play = new Event { Type = PlayEffect, Code = (ushort)number, Value = 1 };
            _ = write(file, &play, sizeof(Event));
        }
    }

    /// <summary>Opens all input devices that can vibrate and that the player is allowed to use.</summary>
    static void Open()
    {
        foreach (var (file, _) in pads)
            _ = close(file);
        pads.Clear();
        foreach (string name in Directory.Exists(Folder) ? Directory.GetFiles(Folder, "event*") : [])
        {
            int file = open(name, ReadWrite);
            if (file < 0)
                continue;
            var effect = new Effect { Type = RumbleEffect, Number = -1 };
            if (ioctl(file, KeepEffect, &effect) >= 0)
                pads.Add((file, effect.Number));
            else
                _ = close(file);
        }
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
