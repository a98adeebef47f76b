using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using Dunefall.Engine.Sound;
using Raylib_cs;

namespace Dunefall;

/// <summary>Plays the game's sound on the sound device that raylib finds.</summary>
static unsafe class SoundDevice
{
    /// <summary>A device that has asked for no sound for this long is closed, so that it can be opened again.</summary>
    const int MillisecondsUntilLost = 3000;

    static SoundFeed? feed;
    static volatile bool hasAsked;

    /// <summary>Plays until the device stops asking for sound or the game ends. Returns false if there is no
    /// device.</summary>
    public static bool Play(SoundFeed feed, CancellationToken ending)
    {
        SilenceLinuxLibrary();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        SoundDevice.feed = feed;
        var stream = Raylib.LoadAudioStream(44100, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        do
            hasAsked = false;
        while (!ending.WaitHandle.WaitOne(MillisecondsUntilLost) && hasAsked);
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        return true;
    }

    /// <summary>Silences the sound library of Linux. If there is no sound device, it would write thirty lines about it
    /// to the terminal.</summary>
    static void SilenceLinuxLibrary()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreMessage);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreMessage() { }

    /// <summary>Fills the device's buffer with sound. The device calls this method on a thread of its own.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* start, uint count)
    {
        hasAsked = true;
        feed?.Invoke(new Span<float>(start, (int)count * 2));
    }
}
