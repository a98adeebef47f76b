namespace Dunefall.Game.Pulses;

/// How fast one category pulses, in beats per minute.
public sealed class PulsePreset
{
    public PulseType type;
    public int minBPM = 240;
    public int maxBPM = 240;
}
