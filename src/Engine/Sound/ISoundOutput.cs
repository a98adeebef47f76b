using System;

namespace Dunefall.Engine.Sound;

/// <summary>The speakers, lent by the program.</summary>
public interface ISoundOutput
{
    /// <summary>From now on asks for sound from a thread of its own, whenever it needs some. False when there is no device.</summary>
    bool Play(SoundFeed feed);
}

/// <summary>Fills the span with the next stereo frames, left and right in turn, 44,100 a second.</summary>
public delegate void SoundFeed(Span<float> frames);
