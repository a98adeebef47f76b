namespace Dunefall.Game.Pulses;

/// <summary>How fast one category pulses, in beats per minute.</summary>
public sealed class PulsePreset
{
    public PulseType type;
    public int minBPM = 240;
    public int maxBPM = 240;
}
