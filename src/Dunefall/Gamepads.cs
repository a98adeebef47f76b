using Raylib_cs;

namespace Dunefall;

/// <summary>All connected gamepads together, so that the player can use any of them. What a gamepad already reports as
/// pushed when it is plugged in counts only once it has been released, because some devices that only look like a
/// gamepad report a push that never ends.</summary>
sealed class Gamepads
{
    /// <summary>Greatest number of gamepads that raylib tells apart.</summary>
    public const int Most = 4;

    /// <summary>How far a stick moves before it counts, as a share of its full way. Few sticks rest exactly in the
    /// middle.</summary>
    const float StickDeadZone = 0.2f;

    readonly Pad[] pads = new Pad[Most];
    int down;
    int pressed;
    int pressedBefore;

    /// <summary>What a gamepad reports: a bit for each button that is down, and where its left stick points, with y
    /// upwards.</summary>
    public readonly record struct Report(int Buttons, Vector2 Stick);

    /// <summary>Direction of the stick that is pushed farthest, with a length of at most 1.</summary>
    public Vector2 Stick { get; private set; }

    public static int Bit(GamepadButton button) => 1 << (int)button;

    public bool IsDown(GamepadButton button) => (down & Bit(button)) != 0;

    /// <summary>Tells whether the button has gone down since the last frame. Some programs pass on what a gamepad does
    /// as if there was a second one, so a press that arrives again in the next frame doesn't count.</summary>
    public bool WentDown(GamepadButton button) => (pressed & ~pressedBefore & Bit(button)) != 0;

    /// <summary>Tells whether any gamepad reports that the button has gone down since the last frame, even if that
    /// doesn't count.</summary>
    public bool HasNoticed(GamepadButton button) => (pressed & Bit(button)) != 0;

    /// <summary>Takes the report of each gamepad, which is null if it isn't connected. Must be called once per
    /// frame.</summary>
    public void Read(Func<int, Report?> find)
    {
        (down, pressed, pressedBefore, Stick) = (0, 0, pressed, default);
        for (int i = 0; i < Most; i++)
        {
            if (find(i) is not { } report)
            {
                pads[i] = default;
                continue;
            }
            ref var pad = ref pads[i];
            pad.released |= ~report.Buttons;
            int buttons = report.Buttons & pad.released;
            down |= buttons;
            pressed |= buttons & ~pad.down;
            pad.down = buttons;
            float push = report.Stick.Length();
            pad.hasStickRested |= push <= StickDeadZone;
            var stick = push <= StickDeadZone || !pad.hasStickRested
                ? Vector2.Zero
                : report.Stick / push * Math.Min(1, (push - StickDeadZone) / (1 - StickDeadZone));
            if (stick.LengthSquared() > Stick.LengthSquared())
                Stick = stick;
        }
    }

    struct Pad
    {
        /// <summary>The buttons that were down in the last frame.</summary>
        public int down;

        /// <summary>The buttons that have been up since the gamepad was plugged in.</summary>
        public int released;

        /// <summary>True once the stick has been in the middle.</summary>
        public bool hasStickRested;
    }
}
