using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

public enum HapticStrength
{
    Light,
    Medium,
    Heavy,
}

/// <summary>Short impulses that the player feels in the hand. The program listens to <see cref="Played"/> and passes
/// them on to a gamepad or a phone.</summary>
public static class HapticDevice
{
    /// <summary>The player's own setting, which applies to the whole game.</summary>
    public static bool isEnabled = true;

    public static event Action<HapticStrength>? Played;

    /// <summary>Tells whether a device that can play impulses is connected.</summary>
    public static Func<bool> isThere = static () => true;

    static HapticDevice() => ProcessState.OnReset(() =>
    {
        isEnabled = true;
        isThere = static () => true;
        Played = null;
    });

    public static void Play(HapticStrength strength)
    {
        if (isEnabled)
            Played?.Invoke(strength);
    }
}
