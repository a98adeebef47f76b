using System;
using System.Runtime.InteropServices;
using System.Threading;
using Dunefall.Engine.Sound;

namespace Dunefall;

/// <summary>Plays through the sound server of Linux desktops. Each connection stands for itself, so the game can
/// connect anew after the server has crashed; raylib can't.</summary>
static unsafe partial class SoundServer
{
    const string Library = "libpulse-simple.so.0";

    /// <summary>The server's own numbers for a stream that plays, for samples of this kind, and for what it may choose
    /// itself.</summary>
    const int Playback = 1;
    const int Floats = 5;
    const uint OwnChoice = uint.MaxValue;

    /// <summary>Stereo frames that are handed over at once: 10 ms of sound.</summary>
    const int Portion = 441;

    /// <summary>Portions that the server keeps in store, so that a busy machine doesn't stutter.</summary>
    const int PortionsAhead = 6;

    /// <summary>Plays until the connection breaks or the game ends. False when there is no server.</summary>
    public static bool Play(SoundFeed feed, CancellationToken ending)
    {
        if (!OperatingSystem.IsLinux() || Connect() is not (not 0 and var connection))
            return false;
        const int length = 2 * Portion;
        const int bytes = length * sizeof(float);
        float* frames = stackalloc float[length];
        do
            feed(new Span<float>(frames, length));
        while (!ending.IsCancellationRequested && pa_simple_write(connection, frames, bytes, out _) >= 0);
        pa_simple_free(connection);
        return true;
    }

    static nint Connect()
    {
        var format = new Format { Kind = Floats, Rate = 44100, Channels = 2 };
        var store = new Store
        {
            Longest = OwnChoice,
            Wanted = PortionsAhead * Portion * 2 * sizeof(float),
            BeforeStart = OwnChoice,
            LeastAsked = OwnChoice,
            Recorded = OwnChoice,
        };
        try
        {
            return pa_simple_new(null, "Dunefall", Playback, null, "Game", format, 0, store, out _);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Format
    {
        public int Kind;
        public uint Rate;
        public byte Channels;
    }

    /// <summary>How much sound the server keeps in store, in bytes.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Store
    {
        public uint Longest;
        public uint Wanted;
        public uint BeforeStart;
        public uint LeastAsked;
        public uint Recorded;
    }

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint pa_simple_new(
        string? server,
        string program,
        int direction,
        string? device,
        string stream,
        in Format format,
        nint channels,
        in Store store,
        out int error);

    [LibraryImport(Library)]
    private static partial int pa_simple_write(nint connection, float* data, nuint size, out int error);

    [LibraryImport(Library)]
    private static partial void pa_simple_free(nint connection);
}
