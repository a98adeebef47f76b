using System.Runtime.InteropServices;
using System.Threading;
using Dunefall.Engine.Sound;

namespace Dunefall;

/// <summary>Plays the game's sound through the sound server of a Linux desktop. Each call of <see cref="Play"/> opens a
/// new connection, so the sound can return after the server has crashed. raylib can't do that.</summary>
static unsafe partial class SoundServer
{
    const string Library = "libpulse-simple.so.0";

    // The server's numbers for a stream that plays sound, for samples that are floats, and for a value that the server
    // may choose.
    const int Playback = 1;
    const int Floats = 5;
    const uint OwnChoice = uint.MaxValue;

    /// <summary>Stereo frames, each a left and a right sample, that the server gets at a time: 10 ms of
    /// sound.</summary>
    const int FramesPerPortion = 441;

    /// <summary>Portions that the server stores in advance, so that the sound doesn't stutter on a busy
    /// machine.</summary>
    const int PortionsAhead = 6;

    /// <summary>Plays until the connection breaks or the game ends. Returns false if there is no sound
    /// server.</summary>
    public static bool Play(SoundFeed feed, CancellationToken ending)
    {
        if (!OperatingSystem.IsLinux() || Connect() is not (not 0 and var connection))
            return false;
        const int length = 2 * FramesPerPortion;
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
            Wanted = PortionsAhead * FramesPerPortion * 2 * sizeof(float),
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

    /// <summary>Bytes of sound that the server keeps in store.</summary>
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
