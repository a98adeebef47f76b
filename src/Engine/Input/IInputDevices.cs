using System;
using System.Numerics;

namespace Dunefall.Engine.Input;

/// Fingers, mouse, keys and gamepad of the window, read once a frame. Points are pixels from the bottom left.
public interface IInputDevices
{
    (int Width, int Height) WindowSize { get; }

    /// Writes the fingers on the screen, the pressed left mouse button among them, and returns how many there are.
    int ReadFingers(Span<Finger> fingers);

    /// Where the mouse is.
    Vector2 Pointer { get; }

    /// How far the wheel turned in this frame, in notches.
    float Wheel { get; }

    /// Where keys and stick steer; at most 1 long.
    Vector2 Steering { get; }

    /// Whether the key with that letter or digit went down in this frame.
    bool WentDown(char key);

    bool WentDown(MenuKey key);

    /// The player's last key or stick was a gamepad's.
    bool IsGamepadUsed { get; }

    /// What was typed in this frame, with \b for a step back and \n for the end. Asked at most once a frame.
    string ReadTyped();
}

public readonly record struct Finger(int Id, Vector2 Position);
