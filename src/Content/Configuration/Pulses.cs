using System;
using Dunefall.Game.Pulses;

namespace Dunefall.Content.Configuration;

/// How fast the device pulses in the player's hand for each kind of work.
public static class Pulses
{
    public static TapticConfig Create() => new()
    {
        name = "Taptic Config",
        presets = [.. Array.ConvertAll(Enum.GetValues<TapticType>(), static type => new TapticPreset { type = type })],
    };
}
