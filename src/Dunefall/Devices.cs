using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Dunefall;

/// <summary>Reads the touch screen, mouse, keyboard and gamepads.</summary>
sealed class Devices : IInputDevices
{
    readonly Gamepads pads = new();
    readonly List<KeyboardKey> pressed = [];
    int frame;

    /// <summary>A bit for each gamepad that is connected.</summary>
    public static int ConnectedPads
    {
        get
        {
            int connected = 0;
            for (int i = 0; i < Gamepads.Most; i++)
                if (IsGamepadAvailable(i))
                    connected |= 1 << i;
            return connected;
        }
    }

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

    public bool IsButtonsKeyHeld => IsKeyDown(KeyboardKey.E) || pads.IsDown(GamepadButton.RightFaceUp);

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
            pads.Read(ReadPad);
            PadPresses.Read(pads);
            IsGamepadUsed &= ConnectedPads != 0;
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
            var cross = new Vector2(
                Held(GamepadButton.LeftFaceRight) - Held(GamepadButton.LeftFaceLeft),
                Held(GamepadButton.LeftFaceUp) - Held(GamepadButton.LeftFaceDown));
            return cross != Vector2.Zero ? cross : pads.Stick;
        }
    }

    bool IsPressed(GamepadButton button)
    {
        ReadPresses();
        bool isPressed = pads.WentDown(button) || PadPresses.HasMissed(button);
        IsGamepadUsed |= isPressed;
        return isPressed;
    }

    int Held(GamepadButton button) => pads.IsDown(button) || PadPresses.HasMissed(button) ? 1 : 0;

    /// <summary>Returns 1 if one of the two keys is down or was pressed since the last frame, otherwise 0.</summary>
    int Held(KeyboardKey one, KeyboardKey other) =>
        IsKeyDown(one) || IsKeyDown(other) || WentDown(one) || WentDown(other) ? 1 : 0;

    static Gamepads.Report? ReadPad(int pad)
    {
        if (!IsGamepadAvailable(pad))
            return null;
        int buttons = 0;
        for (var button = GamepadButton.LeftFaceUp; button <= GamepadButton.RightThumb; button++)
            if (IsGamepadButtonDown(pad, button))
                buttons |= Gamepads.Bit(button);
        float x = GetGamepadAxisMovement(pad, GamepadAxis.LeftX);
        float y = -GetGamepadAxisMovement(pad, GamepadAxis.LeftY);
        return new Gamepads.Report(buttons, new Vector2(x, y));
    }

    /// <summary>Converts a point of the window, counted from the top, to pixels of the picture, counted from the
    /// bottom.</summary>
    static Vector2 FromWindow(Vector2 point)
    {
        var scale =
            new Vector2((float)GetRenderWidth() / GetScreenWidth(), (float)GetRenderHeight() / GetScreenHeight());
        return new Vector2(point.X, GetScreenHeight() - point.Y) * scale;
    }
}
