using Dunefall.Engine.Running;

namespace Dunefall.Engine.Sound;

/// <summary>Keeps many equal sounds from piling up. If they come too close together, only the first is heard; the
/// others count as playing, but silently.</summary>
public static class EqualSounds
{
    sealed record Kind(string Name, float GapSeconds)
    {
        public double LastHeard { get; set; } = double.MinValue;
    }

    static readonly List<Kind> kinds = [];

    static EqualSounds() => ProcessState.OnReset(kinds.Clear);

    /// <summary>Sets how many seconds have to lie between two sounds whose names begin with <c>name</c>.</summary>
    public static void KeepApart(string name, float seconds) => kinds.Add(new Kind(name, seconds));

    internal static bool IsTooSoon(AudioClip clip)
    {
        foreach (var kind in kinds)
            if (clip.name.StartsWith(kind.Name, StringComparison.Ordinal))
            {
                // Half a millisecond allows for the clocks' rounding.
                if (GameTime.realTime - kind.LastHeard < kind.GapSeconds - 0.0005)
                    return true;
                kind.LastHeard = GameTime.realTime;
            }
        return false;
    }
}
