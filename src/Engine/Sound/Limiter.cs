using System;

namespace Dunefall.Engine.Sound;

/// <summary>Keeps the loudest moments under −1 dB. It holds each block back until it knows the next, so it turns down
/// in time and softly.</summary>
sealed class Limiter
{
    const float Ceiling = 0.891f;
    const float RecoveredEachBlock = 0.02f;

    readonly float[] held = new float[Mixdown.Block * 2];
    float heldNeed = 1;
    float gain = 1;

    /// <summary>Takes a block and gives back the one before it.</summary>
    public void Pass(float[] frames)
    {
        float peak = 0;
        foreach (float frame in frames)
            peak = Math.Max(peak, Math.Abs(frame));
        float need = Ceiling / Math.Max(peak, Ceiling);
        float next = Math.Min(Math.Min(heldNeed, need), gain + RecoveredEachBlock);
        float glide = (next - gain) / Mixdown.Block;
        for (int i = 0; i < frames.Length; i += 2)
        {
            gain += glide;
            (frames[i], held[i]) = (held[i] * gain, frames[i]);
            (frames[i + 1], held[i + 1]) = (held[i + 1] * gain, frames[i + 1]);
        }
        gain = next;
        heldNeed = need;
    }
}
