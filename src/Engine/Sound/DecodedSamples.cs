using System.Threading;

namespace Dunefall.Engine.Sound;

/// <summary>Frames of a short clip. All of them are in memory and shared by everything that plays the clip.</summary>
sealed class DecodedSamples(AudioClip clip) : ClipSamples
{
    readonly int channels = clip.File.Channels;
    readonly int length = clip.File.Frames * clip.File.Channels;
    float[]? samples;

    public override bool LacksSamples => samples is null && length > 0;

    public override bool Read(long from, Span<float> to, bool loops)
    {
        if (Volatile.Read(ref samples) is not { } all)
            return false;
        long place = from * channels;
        while (to.Length > 0)
        {
            if (loops)
                place = (place % length + length) % length;
            int count = (int)Math.Min(to.Length, place < 0 ? -place : length - place);
            if (count <= 0)
                break;
            if (place < 0)
                to[..count].Clear();
            else
                all.AsSpan((int)place, count).CopyTo(to);
            to = to[count..];
            place += count;
        }
        to.Clear();
        return true;
    }

    protected override void Decode()
    {
        var all = new float[length + clip.File.Overlap * channels];
        new ClipDecoder(clip).Read(all);
        CloseLoop(all, all.AsSpan(length), channels);
        Volatile.Write(ref samples, all);
    }
}
