namespace Dunefall.Engine.Sound;

/// <summary>Keeps the loudest moments below −1 dB. It holds each block of sound back until it knows the next one, so
/// that it can lower the volume gradually and in time.</summary>
sealed class Limiter
{
    /// <summary>The highest amplitude: −1 dB.</summary>
    const float Ceiling = 0.891f;
    /// <summary>How much of the full volume returns with each block after a loud moment.</summary>
    const float RecoveryPerBlock = 0.02f;

    readonly float[] held = new float[Mixdown.BlockFrames * 2];
    float heldNeed = 1;
    float gain = 1;

    /// <summary>Takes a block of sound and replaces it with the one before.</summary>
    public void Pass(float[] frames)
    {
        float peak = 0;
        foreach (float frame in frames)
            peak = Math.Max(peak, Math.Abs(frame));
        float need = Ceiling / Math.Max(peak, Ceiling);
        float next = Math.Min(Math.Min(heldNeed, need), gain + RecoveryPerBlock);
        float glide = (next - gain) / Mixdown.BlockFrames;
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
