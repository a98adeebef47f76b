using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Raylib_cs;
using SDL;
using static Raylib_cs.Raylib;
using static SDL.SDL_GamepadButton;

namespace Dunefall;

/// <summary>Reads the touch screen, mouse, keyboard and gamepads.</summary>
sealed class Devices(Gamepads pads) : IInputDevices
{
    readonly List<KeyboardKey> pressed = [];
    int frame;
    bool isPointerOverGame;

    public bool IsGamepadUsed { get; private set; }

    public (int Width, int Height) WindowSize => (GetRenderWidth(), GetRenderHeight());

    public Vector2 Pointer => FromWindow(GetMousePosition());

    public float Wheel => GetMouseWheelMove();

    public Vector2 Steering
    {
        get
        {
            ReadPresses();
            var wanted = Arrows == Vector2.Zero ? Stick : Arrows;
            return wanted.LengthSquared() > 1 ? Vector2.Normalize(wanted) : wanted;
        }
    }

    public bool WentDown(char key) => WentDown((KeyboardKey)key);

    public bool WentDown(MenuKey key) => key switch
    {
        MenuKey.Confirm => WentDown(KeyboardKey.Enter) || WentDown(KeyboardKey.KpEnter) || WentDown(KeyboardKey.Space)
            || IsPressed(SDL_GAMEPAD_BUTTON_SOUTH),
        MenuKey.Back => WentDown(KeyboardKey.Escape) || IsPressed(SDL_GAMEPAD_BUTTON_EAST)
            || IsPressed(SDL_GAMEPAD_BUTTON_START),
        MenuKey.Pause => WentDown(KeyboardKey.Escape) || IsPressed(SDL_GAMEPAD_BUTTON_START),
        MenuKey.Buttons => WentDown(KeyboardKey.E) || IsPressed(SDL_GAMEPAD_BUTTON_NORTH),
        MenuKey.Picture => WentDown(KeyboardKey.F12),
        _ => WentDown(KeyboardKey.Tab) || IsPressed(SDL_GAMEPAD_BUTTON_BACK),
    };

    public bool IsButtonsKeyHeld => IsKeyDown(KeyboardKey.E) || pads.IsDown(SDL_GAMEPAD_BUTTON_NORTH);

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
        // a frame counts for one frame, but only if the pointer was over the game before, too: a click on the window's
        // own buttons may have enlarged the window under it.
        bool wasOverGame = isPointerOverGame;
        isPointerOverGame = IsCursorOnScreen();
        bool isClicked = Clicks.Take() && IsWindowFocused() && wasOverGame && isPointerOverGame;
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
            // Gamepads report what they do whatever window is in front. A press that comes in the frame in which the
            // game gets or loses the focus was meant for the other program.
            pads.Read(isMeantForGame: Application.HasFocus && IsWindowFocused());
            IsGamepadUsed &= pads.AreConnected;
            if (IsGamepadInUse)
                SignOfLife.Give();
        }
        frame = GameTime.frameCount;
        for (int next = GetKeyPressed(); next > 0; next = GetKeyPressed())
        {
            pressed.Add((KeyboardKey)next);
            IsGamepadUsed = false;
        }
        IsGamepadUsed = Arrows == Vector2.Zero && (IsGamepadUsed || IsGamepadInUse);
    }

    /// <summary>Where the keys steer. They come before the stick.</summary>
    Vector2 Arrows => new(
        Held(KeyboardKey.Right, KeyboardKey.D) - Held(KeyboardKey.Left, KeyboardKey.A),
        Held(KeyboardKey.Up, KeyboardKey.W) - Held(KeyboardKey.Down, KeyboardKey.S));

    /// <summary>Whether the player pushes a gamepad's stick in this frame or has pressed a button that does
    /// something.</summary>
    bool IsGamepadInUse => Stick != Vector2.Zero || pads.WentDown(SDL_GAMEPAD_BUTTON_SOUTH)
        || pads.WentDown(SDL_GAMEPAD_BUTTON_EAST) || pads.WentDown(SDL_GAMEPAD_BUTTON_NORTH)
        || pads.WentDown(SDL_GAMEPAD_BUTTON_START) || pads.WentDown(SDL_GAMEPAD_BUTTON_BACK);

    Vector2 Stick
    {
        get
        {
            var cross = new Vector2(
                Held(SDL_GAMEPAD_BUTTON_DPAD_RIGHT) - Held(SDL_GAMEPAD_BUTTON_DPAD_LEFT),
                Held(SDL_GAMEPAD_BUTTON_DPAD_UP) - Held(SDL_GAMEPAD_BUTTON_DPAD_DOWN));
            return cross != Vector2.Zero ? cross : pads.Stick;
        }
    }

    bool IsPressed(SDL_GamepadButton button)
    {
        ReadPresses();
        return pads.WentDown(button);
    }

    int Held(SDL_GamepadButton button) => pads.IsDown(button) || pads.WentDown(button) ? 1 : 0;

    /// <summary>Returns 1 if one of the two keys is down or was pressed since the last frame, otherwise 0.</summary>
    int Held(KeyboardKey one, KeyboardKey other) =>
        IsKeyDown(one) || IsKeyDown(other) || pressed.Contains(one) || pressed.Contains(other) ? 1 : 0;

    /// <summary>Converts a point of the window, counted from the top, to pixels of the picture, counted from the
    /// bottom.</summary>
    static Vector2 FromWindow(Vector2 point)
    {
        var scale =
            new Vector2((float)GetRenderWidth() / GetScreenWidth(), (float)GetRenderHeight() / GetScreenHeight());
        return new Vector2(point.X, GetScreenHeight() - point.Y) * scale;
    }
}
