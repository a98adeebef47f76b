using System.Diagnostics;
using System.Threading;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;

namespace Dunefall;

/// <summary>Plays the game's sound on a thread of its own, so that the game never waits for a sound device. If the
/// device fails, the game goes on in silence, and the sound returns as soon as a device works again.</summary>
sealed class Speakers : ISoundOutput, IDisposable
{
    const int MillisecondsBetweenChecks = 500;
    const int MillisecondsBetweenTries = 3000;
    const int MillisecondsToClose = 500;

    /// <summary>Attempts to open a sound device before the game gives up. Each failure costs a file handle that raylib
    /// never closes.</summary>
    const int MostTries = 20;

    /// <summary>A device that has asked for no sound for this long counts as lost.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    readonly CancellationTokenSource ending = new();
    Thread? player;
    Timer? watch;
    SoundFeed? feed;
    long lastAsked = Stopwatch.GetTimestamp();

    /// <summary>True while a sound device plays the game's sound. It begins as true, because most devices answer within
    /// moments.</summary>
    public bool IsHeard { get; private set; } = true;

    public void Play(SoundFeed feed)
    {
        this.feed = feed;
        player = new Thread(PlayUntilEnd) { IsBackground = true, Name = "Speakers" };
        player.Start();
        watch = new Timer(Watch, null, MillisecondsBetweenChecks, MillisecondsBetweenChecks);
    }

    public void Dispose()
    {
        watch?.Dispose();
        ending.Cancel();
        player?.Join(MillisecondsToClose);
    }

    void PlayUntilEnd()
    {
        bool hasServer = false;
        int tries = 0;
        do
        {
            hasServer |= SoundServer.Play(Fill, ending.Token);
            // If there is a sound server, the device is left to it: a server that restarts couldn't use a device that
            // the game has taken.
            if (!hasServer && tries < MostTries)
                tries = SoundDevice.Play(Fill, ending.Token) ? 0 : tries + 1;
        }
        while (!ending.Token.WaitHandle.WaitOne(MillisecondsBetweenTries));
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
            // An exception must not reach the device's thread, because it would end the program.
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
