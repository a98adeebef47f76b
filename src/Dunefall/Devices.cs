using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Dunefall;

/// <summary>Reads the touch screen, mouse, keyboard and gamepad.</summary>
sealed class Devices : IInputDevices
{
    /// <summary>How far the stick moves before it counts, as a share of its full way. Few sticks rest exactly in the
    /// middle.</summary>
    const float StickDeadZone = 0.2f;

    readonly List<KeyboardKey> pressed = [];
    int frame;

    public bool IsGamepadUsed { get; private set; }

    public (int Width, int Height) WindowSize => (GetRenderWidth(), GetRenderHeight());

    public Vector2 Pointer => FromWindow(GetMousePosition());

    public float Wheel => GetMouseWheelMove();

    public Vector2 Steering
    {
        get
        {
            var keys = new Vector2(
                Held(KeyboardKey.Right, KeyboardKey.D) - Held(KeyboardKey.Left, KeyboardKey.A),
                Held(KeyboardKey.Up, KeyboardKey.W) - Held(KeyboardKey.Down, KeyboardKey.S));
            var wanted = keys == Vector2.Zero ? Stick : keys;
            if (wanted != Vector2.Zero)
                IsGamepadUsed = keys == Vector2.Zero;
            return wanted.LengthSquared() > 1 ? Vector2.Normalize(wanted) : wanted;
        }
    }

    public bool WentDown(char key) => WentDown((KeyboardKey)key);

    public bool WentDown(MenuKey key) => key switch
    {
        MenuKey.Confirm => WentDown(KeyboardKey.Enter) || WentDown(KeyboardKey.KpEnter) || WentDown(KeyboardKey.Space)
            || IsPressed(GamepadButton.RightFaceDown),
        MenuKey.Back => WentDown(KeyboardKey.Escape) || IsPressed(GamepadButton.RightFaceRight)
            || IsPressed(GamepadButton.MiddleRight),
        MenuKey.Pause => WentDown(KeyboardKey.Escape) || IsPressed(GamepadButton.MiddleRight),
        MenuKey.Buttons => WentDown(KeyboardKey.E) || IsPressed(GamepadButton.RightFaceUp),
        MenuKey.Picture => WentDown(KeyboardKey.F12),
        _ => WentDown(KeyboardKey.Tab) || IsPressed(GamepadButton.MiddleLeft),
    };

    public bool IsButtonsKeyHeld => IsKeyDown(KeyboardKey.E) || IsGamepadButtonDown(0, GamepadButton.RightFaceUp);

    public string ReadTyped()
    {
        string typed = "";
        for (int letter = GetCharPressed(); letter > 0; letter = GetCharPressed())
            typed += char.ConvertFromUtf32(letter);
        if (WentDown(KeyboardKey.Backspace) || IsKeyPressedRepeat(KeyboardKey.Backspace))
            typed += '\b';
        return WentDown(KeyboardKey.Enter) ? typed + '\n' : typed;
    }

    public int ReadFingers(Span<Finger> fingers)
    {
        // Without a touch screen, the mouse counts as one finger while its button is down. A click that is shorter than
        // a frame counts for one frame.
        bool isClicked = Clicks.WentDown() && IsWindowFocused() && IsCursorOnScreen();
        if (GetTouchPointCount() == 0 || IsMouseButtonDown(MouseButton.Left))
        {
            if (!IsMouseButtonDown(MouseButton.Left) && !isClicked)
                return 0;
            fingers[0] = new Finger(0, Pointer);
            return 1;
        }
        int count = Math.Min(GetTouchPointCount(), fingers.Length);
        for (int i = 0; i < count; i++)
            fingers[i] = new Finger(GetTouchPointId(i), FromWindow(GetTouchPosition(i)));
        return count;
    }

    /// <summary>Returns true if the key was pressed since the last frame, even if it has been released already. On a
    /// slow machine, a frame can take longer than a key press.</summary>
    bool WentDown(KeyboardKey key)
    {
        ReadPresses();
        return pressed.Contains(key);
    }

    void ReadPresses()
    {
        if (frame != GameTime.frameCount)
        {
            pressed.Clear();
            PadPresses.Read();
        }
        frame = GameTime.frameCount;
        for (int next = GetKeyPressed(); next > 0; next = GetKeyPressed())
        {
            pressed.Add((KeyboardKey)next);
            IsGamepadUsed = false;
        }
    }

    Vector2 Stick
    {
        get
        {
            if (!IsGamepadAvailable(0))
                return Vector2.Zero;
            var cross = new Vector2(
                Held(GamepadButton.LeftFaceRight) - Held(GamepadButton.LeftFaceLeft),
                Held(GamepadButton.LeftFaceUp) - Held(GamepadButton.LeftFaceDown));
            if (cross != Vector2.Zero)
                return cross;
            var stick = new Vector2(GetGamepadAxisMovement(0, GamepadAxis.LeftX),
                -GetGamepadAxisMovement(0, GamepadAxis.LeftY));
            float length = stick.Length();
            return length <= StickDeadZone
                ? Vector2.Zero
                : stick / length * Math.Min(1, (length - StickDeadZone) / (1 - StickDeadZone));
        }
    }

    bool IsPressed(GamepadButton button)
    {
        ReadPresses();
        bool isPressed = IsGamepadButtonPressed(0, button) || PadPresses.HasMissed(button);
        IsGamepadUsed |= isPressed;
        return isPressed;
    }

    int Held(GamepadButton button) => IsGamepadButtonDown(0, button) || PadPresses.HasMissed(button) ? 1 : 0;

    /// <summary>Returns 1 if one of the two keys is down or was pressed since the last frame, otherwise 0.</summary>
    int Held(KeyboardKey one, KeyboardKey other) =>
        IsKeyDown(one) || IsKeyDown(other) || WentDown(one) || WentDown(other) ? 1 : 0;

    /// <summary>Converts a point of the window, counted from the top, to pixels of the picture, counted from the
    /// bottom.</summary>
    static Vector2 FromWindow(Vector2 point)
    {
        var scale =
            new Vector2((float)GetRenderWidth() / GetScreenWidth(), (float)GetRenderHeight() / GetScreenHeight());
        return new Vector2(point.X, GetScreenHeight() - point.Y) * scale;
    }
}
