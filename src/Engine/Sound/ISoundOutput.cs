using System;

namespace Dunefall.Engine.Sound;

/// <summary>The speakers, lent by the program.</summary>
public interface ISoundOutput
{
    /// <summary>Whether a device takes sound. While the game runs, a device can be lost and come back.</summary>
    bool IsHeard { get; }

    /// <summary>From now on asks for sound from a thread of its own, whenever it needs some.</summary>
    void Play(SoundFeed feed);
}

/// <summary>Fills the span with the next stereo frames, left and right in turn, 44,100 a second.</summary>
public delegate void SoundFeed(Span<float> frames);
