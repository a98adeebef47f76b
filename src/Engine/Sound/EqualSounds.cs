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

    /// <summary>Returns true if a sound may be heard now, and keeps equal ones silent for a while after it.</summary>
    internal static bool Admit(AudioClip clip)
    {
        foreach (var kind in kinds)
            if (clip.name.StartsWith(kind.Name, StringComparison.Ordinal))
            {
                // Half a millisecond allows for the clocks' rounding.
                if (GameTime.realTime - kind.LastHeard < kind.GapSeconds - 0.0005)
                    return false;
                kind.LastHeard = GameTime.realTime;
            }
        return true;
    }
}
