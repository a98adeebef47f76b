using System;
using System.Threading;

namespace Dunefall.Engine.Sound;

/// <summary>A long clip, decoded up to three seconds ahead of the mixer. It goes round and round, and its frames are
/// counted on through every repetition.</summary>
sealed class StreamedSamples(AudioClip clip) : ClipSamples
{
    const int Ahead = 1 << 17;
    const int Chunk = 4096;

    readonly int channels = clip.File.Channels;
    readonly int length = clip.File.Frames;
    readonly ClipDecoder decoder = new(clip);
    float[] ring = [];
    float[] chunk = [];
    float[] repeated = [];
    long wanted;
    long decoded;
    int place;

    public override bool LacksSamples => Volatile.Read(ref decoded) - wanted < Ahead / 2;

    /// <summary>Never waits, so that layers which begin together stay together: what isn't there in time is
    /// skipped.</summary>
    public override bool Read(long from, Span<float> to, bool loops)
    {
        Volatile.Write(ref wanted, from);
        long end = Math.Min(from + to.Length / channels, Volatile.Read(ref decoded));
        long frame = Math.Max(from, Math.Max(0, decoded - Ahead + Chunk));
        to.Clear();
        while (frame < end)
        {
            int at = (int)(frame % Ahead);
            int count = (int)Math.Min(end - frame, Ahead - at);
            ring.AsSpan(at * channels, count * channels).CopyTo(to[((int)(frame - from) * channels)..]);
            frame += count;
        }
        return true;
    }

    protected override void Decode()
    {
        if (ring.Length == 0)
        {
            ring = new float[Ahead * channels];
            chunk = new float[Chunk * channels];
            repeated = new float[clip.File.Overlap * channels];
        }
        while (decoded + 2 * Chunk < Volatile.Read(ref wanted) + Ahead)
        {
            int count = Math.Min(Chunk, length - place);
            var frames = chunk.AsSpan(0, count * channels);
            decoder.Read(frames);
            if (place == 0 && decoded > 0)
                CloseLoop(frames, repeated, channels);
            for (int i = 0; i < frames.Length; i++)
                ring[(decoded * channels + i) % ring.Length] = frames[i];
            Volatile.Write(ref decoded, decoded + count);
            place += count;
            if (place == length)
            {
                decoder.Read(repeated);
                decoder.Restart();
                place = 0;
            }
        }
    }
}
