using System;
using Dunefall.Game.Pulses;

namespace Dunefall.Content.Configuration;

/// <summary>How fast the device pulses in the player's hand for each kind of work.</summary>
public static class Pulses
{
    public static PulseConfig Create() => new()
    {
        name = "Pulse Config",
        presets = [.. Array.ConvertAll(Enum.GetValues<PulseType>(), static type => new PulsePreset { type = type })],
    };
}
