using System.Threading;

namespace Dunefall.Engine.Sound;

/// <summary>A clip's decoded frames, as the mixer reads them. Other threads decode the file, so neither the
/// game nor the mixer waits for it.</summary>
abstract class ClipSamples : IThreadPoolWorkItem
{
    int isBusy;

    /// <summary>Copies frames, with their channels in turn. Returns false if they aren't decoded yet.</summary>
    public abstract bool Read(long from, Span<float> to, bool loops);

    public abstract bool LacksSamples { get; }
    protected abstract void Decode();

    /// <summary>Decodes more frames on another thread if any are missing.</summary>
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

    /// <summary>Fades from the first frames, which a loop repeats at its end, into its beginning.
    /// This makes the seam inaudible.</summary>
    protected static void CloseLoop(Span<float> start, ReadOnlySpan<float> repeated, int channels)
    {
        for (int i = 0; i < repeated.Length; i++)
            start[i] = repeated[i] + (start[i] - repeated[i]) * (i / channels) / (repeated.Length / channels);
    }
}
