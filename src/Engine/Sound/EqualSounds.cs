using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>Thins out crowds: of equal sounds that come too close together only the first is heard; the others count as
/// playing.</summary>
public static class EqualSounds
{
    sealed record Kind(string Name, float Gap)
    {
        public double LastHeard { get; set; } = double.MinValue;
    }

    static readonly List<Kind> kinds = [];

    static EqualSounds() => ProcessState.OnReset(kinds.Clear);

    /// <summary>For all clips whose names begin so.</summary>
    public static void KeepApart(string name, float seconds) => kinds.Add(new Kind(name, seconds));

    internal static bool IsTooSoon(AudioClip clip)
    {
        foreach (var kind in kinds)
            if (clip.name.StartsWith(kind.Name, StringComparison.Ordinal))
            {
                // Half a millisecond covers the rounding of clocks.
                if (GameTime.realTime - kind.LastHeard < kind.Gap - 0.0005)
                    return true;
                kind.LastHeard = GameTime.realTime;
            }
        return false;
    }
}
