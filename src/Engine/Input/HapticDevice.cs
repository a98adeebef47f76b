using System;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

public enum HapticStrength
{
    Light,
    Medium,
    Heavy,
}

/// <summary>Short impulses that the player feels in the hand. Whoever owns a device that can give them listens to
/// <see cref="Played"/>.</summary>
public static class HapticDevice
{
    /// <summary>The player's own setting, for the whole game.</summary>
    public static bool isEnabled = true;

    public static event Action<HapticStrength>? Played;

    /// <summary>Whether there is a device that can give them.</summary>
    public static Func<bool> isThere = static () => true;

    static HapticDevice() => ProcessState.OnReset(() => (isEnabled, isThere, Played) = (true, static () => true, null));

    public static void Play(HapticStrength strength)
    {
        if (isEnabled)
            Played?.Invoke(strength);
    }
}
