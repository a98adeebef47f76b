using System;
using System.Threading;

namespace Dunefall.Engine.Sound;

/// <summary>What the mixer hears of a clip. Files are decoded on other threads, so that neither game nor mixer waits
/// for them.</summary>
abstract class ClipSamples : IThreadPoolWorkItem
{
    int isBusy;

    /// <summary>Copies interleaved frames; false when they aren't decoded yet.</summary>
    public abstract bool Read(long from, Span<float> to, bool loops);

    public abstract bool LacksSamples { get; }
    protected abstract void Decode();

    /// <summary>Decodes more where some is lacking.</summary>
    public void GoOn()
    {
        if (LacksSamples && Interlocked.Exchange(ref isBusy, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    void IThreadPoolWorkItem.Execute()
    {
        Decode();
        Volatile.Write(ref isBusy, 0);
    }

    /// <summary>Fades from the frames a loop repeats at its end into its beginning: only then the seam is
    /// silent.</summary>
    protected static void CloseLoop(Span<float> start, ReadOnlySpan<float> repeated, int channels)
    {
        for (int i = 0; i < repeated.Length; i++)
            start[i] = repeated[i] + (start[i] - repeated[i]) * (i / channels) / (repeated.Length / channels);
    }
}
