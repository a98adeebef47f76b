namespace Dunefall.Engine.Sound;

/// <summary>Removes frequencies above or below a limit, by 12 dB an octave. The limit can
/// change while the filter runs.</summary>
sealed class SoundFilter
{
    const float Damping = 1.41421356f;

    float cutoff;
    float a1;
    float a2;
    float a3;
    (float, float) left;
    (float, float) right;

    public float Cutoff
    {
        set
        {
            if (cutoff == value)
                return;
            cutoff = value;
            float g = MathF.Tan(MathF.PI * Math.Clamp(value, 10, 22000) / SoundFile.SampleRate);
            a1 = 1 / (1 + g * (g + Damping));
            a2 = g * a1;
            a3 = g * a2;
        }
    }

    public void KeepLow(float[] frames)
    {
        for (int i = 0; i < frames.Length; i += 2)
        {
            frames[i] = Pass(frames[i], ref left).low;
            frames[i + 1] = Pass(frames[i + 1], ref right).low;
        }
    }

    public void KeepHigh(float[] frames)
    {
        for (int i = 0; i < frames.Length; i += 2)
        {
            frames[i] = Pass(frames[i], ref left).high;
            frames[i + 1] = Pass(frames[i + 1], ref right).high;
        }
    }

    (float low, float high) Pass(float x, ref (float one, float two) state)
    {
        float rest = x - state.two;
        float middle = a1 * state.one + a2 * rest;
        float low = state.two + a2 * state.one + a3 * rest;
        // The tiny constant keeps silence from turning into denormal numbers, which are slow to compute with.
        state = (2 * middle - state.one + 1e-18f, 2 * low - state.two);
        return (low, x - Damping * middle - low);
    }
}
