namespace Dunefall.Game.Pulses;

/// How fast one category pulses, in beats per minute.
public sealed class TapticPreset
{
    public TapticType type;
    public int minBPM = 240;
    public int maxBPM = 240;
}
