using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Raylib_cs;

namespace Dunefall;

/// <summary>The machine's sound device. Without one the game goes on in silence.</summary>
sealed unsafe class Speakers : ISoundOutput, IDisposable
{
    static SoundFeed? feed;

    AudioStream? stream;

    public bool Play(SoundFeed feed)
    {
        HushLinuxSound();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("No sound device: the game stays silent");
            return false;
        }
        Speakers.feed = feed;
        var opened = Raylib.LoadAudioStream(44100, 32, 2);
        Raylib.SetAudioStreamCallback(opened, &Fill);
        Raylib.PlayAudioStream(opened);
        stream = opened;
        return true;
    }

    public void Dispose()
    {
        if (stream is not { } opened)
            return;
        Raylib.UnloadAudioStream(opened);
        Raylib.CloseAudioDevice();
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

    /// <summary>Called by the device's own thread, so the sound goes on while the game loads.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* start, uint count)
    {
        var frames = new Span<float>(start, (int)count * 2);
        frames.Clear();
        try
        {
            feed?.Invoke(frames);
        }
        catch (Exception error)
        {
            // Nothing may escape into the device's thread, or the program ends.
            feed = null;
            Log.Exception(error);
        }
    }
}
