using System.Threading;

namespace Dunefall.Engine.Sound;

/// <summary>Frames of a long clip, decoded up to three seconds ahead of the mixer. The clip repeats without end, and
/// its frames are numbered on through all repetitions.</summary>
sealed class StreamedSamples(AudioClip clip) : ClipSamples
{
    /// <summary>Frames in memory: about three seconds.</summary>
    const int BufferFrames = 1 << 17;
    /// <summary>Frames that are decoded in one go.</summary>
    const int ChunkFrames = 4096;

    readonly int channels = clip.File.Channels;
    readonly int length = clip.File.Frames;
    readonly ClipDecoder decoder = new(clip);
    float[] ring = [];
    float[] chunk = [];
    float[] repeated = [];
    long wanted;
    long decoded;
    int place;

    public override bool LacksSamples => Volatile.Read(ref decoded) - wanted < BufferFrames / 2;

    /// <summary>Never waits for frames: those that aren't decoded in time are skipped. Sounds that begin
    /// together therefore stay together.</summary>
    public override bool Read(long from, Span<float> to, bool loops)
    {
        Volatile.Write(ref wanted, from);
        long end = Math.Min(from + to.Length / channels, Volatile.Read(ref decoded));
        long frame = Math.Max(from, Math.Max(0, decoded - BufferFrames + ChunkFrames));
        to.Clear();
        while (frame < end)
        {
            int at = (int)(frame % BufferFrames);
            int count = (int)Math.Min(end - frame, BufferFrames - at);
            ring.AsSpan(at * channels, count * channels).CopyTo(to[((int)(frame - from) * channels)..]);
            frame += count;
        }
        return true;
    }

    protected override void Decode()
    {
        if (ring.Length == 0)
        {
            ring = new float[BufferFrames * channels];
            chunk = new float[ChunkFrames * channels];
            repeated = new float[clip.File.Overlap * channels];
        }
        while (decoded + 2 * ChunkFrames < Volatile.Read(ref wanted) + BufferFrames)
        {
            int count = Math.Min(ChunkFrames, length - place);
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
