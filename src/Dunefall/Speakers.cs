using System;
using System.Threading;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Raylib_cs;

namespace Dunefall;

/// The machine's sound device. Without one the game goes on in silence.
sealed unsafe class Speakers : ISoundOutput, IDisposable
{
    /// Stereo frames handed over at once; two such portions lie between the mixer and the ear.
    const int Portion = 1024;

    AudioStream stream;
    Thread? thread;
    volatile bool isClosing;

    public bool Play(SoundFeed feed)
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Warning("No sound device: the game stays silent");
            return false;
        }
        Raylib.SetAudioStreamBufferSizeDefault(Portion);
        stream = Raylib.LoadAudioStream(44100, 32, 2);
        Raylib.PlayAudioStream(stream);
        // A thread of its own keeps the sound going while the game loads.
        thread = new Thread(() => Run(feed)) { IsBackground = true, Name = "Speakers", Priority = ThreadPriority.AboveNormal };
        thread.Start();
        return true;
    }

    public void Dispose()
    {
        if (thread is null)
            return;
        isClosing = true;
        thread.Join();
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    void Run(SoundFeed feed)
    {
        var frames = new float[Portion * 2];
        while (!isClosing)
        {
            if (!Raylib.IsAudioStreamProcessed(stream))
            {
                Thread.Sleep(2);
                continue;
            }
            feed(frames);
            fixed (float* start = frames)
                Raylib.UpdateAudioStream(stream, start, Portion);
        }
    }
}
