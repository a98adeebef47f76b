using System.Numerics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>The keyboard for short cuts and for writing; players steer through <see cref="Touches"/>.</summary>
public static class Keys
{
    static IInputDevices? devices;

    static Keys() =>
        ProcessState.OnReset(() => (devices, writer, Typed, Arrows, AreUsed) = (null, null, "", default, false));

    /// <summary>Who gets what is typed. As long as there is somebody, keys don't steer.</summary>
    public static object? writer;

    /// <summary>In this frame, with \b for a step back and \n for the end.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Where arrows and stick point, also while they lead through the buttons of a screen instead of
    /// steering.</summary>
    public static Vector2 Arrows { get; private set; }

    /// <summary>Whether the player's last move was with keys or gamepad rather than with a finger.</summary>
    public static bool AreUsed { get; private set; }

    /// <summary>And with which of the two.</summary>
    public static bool IsGamepadUsed => devices is { IsGamepadUsed: true };

    public static bool WentDown(char key) => devices is not null && devices.WentDown(key);
    public static bool WentDown(MenuKey key) => devices is not null && devices.WentDown(key);

    /// <summary>Whether <see cref="MenuKey.Buttons"/> is still down.</summary>
    public static bool IsButtonsKeyHeld => devices is { IsButtonsKeyHeld: true };

    internal static void Read(IInputDevices source, bool isTouched)
    {
        devices = source;
        Typed = writer is null ? "" : source.ReadTyped();
        Arrows = writer is null ? source.Steering : Vector2.Zero;
        AreUsed = !isTouched && (AreUsed || Arrows != Vector2.Zero
            || source.WentDown(MenuKey.Confirm) || source.WentDown(MenuKey.Pause) || source.WentDown(MenuKey.Settings)
                || source.WentDown(MenuKey.Buttons));
    }
}
