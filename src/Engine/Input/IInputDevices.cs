using System;
using System.Numerics;

namespace Dunefall.Engine.Input;

/// <summary>Fingers, mouse, keys and gamepad of the window, read once a frame. Points are pixels from the bottom
/// left.</summary>
public interface IInputDevices
{
    (int Width, int Height) WindowSize { get; }

    /// <summary>Writes the fingers on the screen, the pressed left mouse button among them, and returns how many there
    /// are.</summary>
    int ReadFingers(Span<Finger> fingers);

    /// <summary>Where the mouse is.</summary>
    Vector2 Pointer { get; }

    /// <summary>How far the wheel turned in this frame, in notches.</summary>
    float Wheel { get; }

    /// <summary>Where keys and stick steer; at most 1 long.</summary>
    Vector2 Steering { get; }

    /// <summary>Whether the key with that letter or digit went down in this frame.</summary>
    bool WentDown(char key);

    bool WentDown(MenuKey key);

    /// <summary>Whether <see cref="MenuKey.Buttons"/> is still down.</summary>
    bool IsButtonsKeyHeld { get; }

    /// <summary>The player's last key or stick was a gamepad's.</summary>
    bool IsGamepadUsed { get; }

    /// <summary>What was typed in this frame, with \b for a step back and \n for the end. Asked at most once a
    /// frame.</summary>
    string ReadTyped();
}

public readonly record struct Finger(int Id, Vector2 Position);
