using Dunefall.Game.Pulses;

namespace Dunefall.Content.Configuration;

/// <summary>Settings for the vibration of the device during each kind of work.</summary>
public static class Pulses
{
    public static PulseConfig Create() => new()
    {
        name = "Pulse Config",
        presets = [.. Array.ConvertAll(Enum.GetValues<PulseType>(), static type => new PulsePreset { type = type })],
    };
}
