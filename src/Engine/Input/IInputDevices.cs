namespace Dunefall.Engine.Input;

/// <summary>Fingers, mouse, keys and gamepad of the window, read once a frame. Positions are
/// in pixels from the bottom left.</summary>
public interface IInputDevices
{
    (int Width, int Height) WindowSize { get; }

    /// <summary>Writes the fingers on the screen into the list and returns how many there are. The pressed left
    /// mouse button counts as a finger.</summary>
    int ReadFingers(Span<Finger> fingers);

    /// <summary>Position of the mouse.</summary>
    Vector2 Pointer { get; }

    /// <summary>Notches that the mouse wheel turned in this frame.</summary>
    float Wheel { get; }

    /// <summary>Direction in which keys and stick steer, with a length of at most 1.</summary>
    Vector2 Steering { get; }

    /// <summary>Tells whether the key with this letter or digit was pressed in this frame.</summary>
    bool WentDown(char key);

    bool WentDown(MenuKey key);

    /// <summary>True while <see cref="MenuKey.Buttons"/> is held down.</summary>
    bool IsButtonsKeyHeld { get; }

    /// <summary>True if the player last used a gamepad rather than the keyboard.</summary>
    bool IsGamepadUsed { get; }

    /// <summary>Returns what was typed in this frame, with \b for backspace and \n for
    /// Enter. Called at most once a frame.</summary>
    string ReadTyped();
}

public readonly record struct Finger(int Id, Vector2 Position);
