using System;
using System.Diagnostics;
using System.Threading;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall;

/// <summary>Plays the game's sound on a thread of its own, so a sound device that doesn't answer keeps nobody waiting:
/// the game goes on in silence, and its sound comes back when the device does.</summary>
sealed class Speakers : ISoundOutput, IDisposable
{
    const int MillisecondsToWatch = 500;
    const int MillisecondsToNextTry = 3000;
    const int MillisecondsToClose = 500;

    /// <summary>Attempts to open a sound card. Each failure costs a file handle that raylib never closes.</summary>
    const int MostTries = 20;

    /// <summary>A device that has asked for no sound for this long counts as lost.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly CancellationTokenSource ending = new();
    Thread? player;
    Timer? watch;
    SoundFeed? feed;
    long lastAsked = Stopwatch.GetTimestamp();

    /// <summary>True from the start on, because most devices answer within moments.</summary>
    public bool IsHeard { get; private set; } = true;

    public void Play(SoundFeed feed)
    {
        this.feed = feed;
        player = new Thread(PlayOn) { IsBackground = true, Name = "Speakers" };
        player.Start();
        watch = new Timer(Watch, null, MillisecondsToWatch, MillisecondsToWatch);
    }

    public void Dispose()
    {
        watch?.Dispose();
        ending.Cancel();
        player?.Join(MillisecondsToClose);
    }

    void PlayOn()
    {
        bool hasServer = false;
        int tries = 0;
        do
        {
            hasServer |= SoundServer.Play(Fill, ending.Token);
            // A card that the game took for itself would keep a server that starts again from using it.
            if (!hasServer && tries < MostTries)
                tries = SoundDevice.Play(Fill, ending.Token) ? 0 : tries + 1;
        }
        while (!ending.Token.WaitHandle.WaitOne(MillisecondsToNextTry));
    }

    void Fill(Span<float> frames)
    {
        Volatile.Write(ref lastAsked, Stopwatch.GetTimestamp());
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

    void Watch(object? _)
    {
        bool isHeard = Stopwatch.GetElapsedTime(Volatile.Read(ref lastAsked)) < patience;
        if (isHeard == IsHeard)
            return;
        IsHeard = isHeard;
        if (isHeard)
            Log.Message("The sound is back");
        else
            Log.Warning("No sound device answers: the game goes on in silence until one does");
    }
}
