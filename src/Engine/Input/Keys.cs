using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>The keyboard for shortcuts and typing. Steering is read through <see cref="Touches"/>.</summary>
public static class Keys
{
    static IInputDevices? devices;

    static Keys() => ProcessState.OnReset(() =>
    {
        devices = null;
        writer = null;
        Typed = "";
        Arrows = default;
        AreUsed = false;
    });

    /// <summary>The text field that gets what the player types; null if there is none. Keys don't
    /// steer while a field has them.</summary>
    public static object? writer;

    /// <summary>What the player typed in this frame, with \b for backspace and \n for Enter.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Direction of arrow keys and stick, both while they steer the hero and while they lead
    /// through the buttons of a screen.</summary>
    public static Vector2 Arrows { get; private set; }

    /// <summary>True if the player last used keys or a gamepad rather than a finger.</summary>
    public static bool AreUsed { get; private set; }

    /// <summary>True if the player last used a gamepad rather than the keyboard.</summary>
    public static bool IsGamepadUsed => devices is { IsGamepadUsed: true };

    public static bool WentDown(char key) => devices is not null && devices.WentDown(key);

    /// <summary>Tells whether a key was pressed for a screen or for a button in the world. Like a touch, it is ignored
    /// for a moment after a screen has opened or closed.</summary>
    public static bool WentDown(MenuKey key) =>
        devices is not null && !KeyFocus.IgnoresKeys && devices.WentDown(key);

    /// <summary>True while <see cref="MenuKey.Buttons"/> is held down.</summary>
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
