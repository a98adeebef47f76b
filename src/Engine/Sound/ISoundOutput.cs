namespace Dunefall.Engine.Sound;

/// <summary>The speakers, which the program provides.</summary>
public interface ISoundOutput
{
    /// <summary>True while a device plays sound. It can be lost and come back during the game.</summary>
    bool IsHeard { get; }

    /// <summary>Begins to play. From now on a separate thread calls <c>feed</c> whenever
    /// the speakers need more sound.</summary>
    void Play(SoundFeed feed);
}

/// <summary>Fills the span with the next stereo frames: left and right in turn, 44,100 frames a second.</summary>
public delegate void SoundFeed(Span<float> frames);
