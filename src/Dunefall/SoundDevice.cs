using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using Dunefall.Engine.Sound;
using Raylib_cs;

namespace Dunefall;

/// <summary>Plays through the machine's sound device, as raylib finds it.</summary>
static unsafe class SoundDevice
{
    /// <summary>A device that has asked for no sound for this long is opened anew.</summary>
    const int MillisecondsToAsk = 3000;

    static SoundFeed? feed;
    static volatile bool hasAsked;

    /// <summary>Plays until the device is lost or the game ends. False when there is no device.</summary>
    public static bool Play(SoundFeed feed, CancellationToken ending)
    {
        HushLinuxSound();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return false;
        SoundDevice.feed = feed;
        var stream = Raylib.LoadAudioStream(44100, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        do
            hasAsked = false;
        while (!ending.WaitHandle.WaitOne(MillisecondsToAsk) && hasAsked);
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        return true;
    }

    /// <summary>On Linux the sound library tells the terminal in thirty lines that there is no device.</summary>
    static void HushLinuxSound()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&SayNothing);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void SayNothing() { }

    /// <summary>Called by the device's own thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* start, uint count)
    {
        hasAsked = true;
        feed?.Invoke(new Span<float>(start, (int)count * 2));
    }
}
