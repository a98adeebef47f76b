using System;

namespace Dunefall.Engine.Sound;

/// The speakers, lent by the program.
public interface ISoundOutput
{
    /// From now on asks for sound from a thread of its own, whenever it needs some. False when there is no device.
    bool Play(SoundFeed feed);
}

/// Fills the span with the next stereo frames, left and right in turn, 44,100 a second.
public delegate void SoundFeed(Span<float> frames);
