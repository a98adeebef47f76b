namespace Dunefall.Game.Pulses;

/// <summary>The pace at which the device vibrates for one category, in beats per minute.</summary>
public sealed class PulsePreset
{
    public PulseType type;
    public int minBPM = 240;
    public int maxBPM = 240;
}
