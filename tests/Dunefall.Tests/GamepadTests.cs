using Raylib_cs;
using Xunit;

namespace Dunefall.Tests;

public class GamepadTests
{
    const GamepadButton Button = GamepadButton.RightFaceDown;

    static readonly Gamepads.Report atRest = new(0, Vector2.Zero);
    static readonly Gamepads.Report pushed = new(Gamepads.Bit(Button), Vector2.UnitX);

    readonly Gamepads pads = new();

    /// <summary>Some devices that aren't gamepads at all report that their stick and buttons are always
    /// pushed.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(3)]
    public void Every_gamepad_can_be_used_whatever_was_plugged_in_before_it(int pad)
    {
        Gamepads.Report always = new(-1, -Vector2.UnitX);
        Read(atRest);
        Expect(isPushed: false);
        Read(pushed);
        Expect(isPushed: true, hasJustBeenPressed: true);
        Read(pushed);
        Expect(isPushed: true);
        Read(atRest);
        Expect(isPushed: false);

        void Read(Gamepads.Report report) => pads.Read(i => i < pad ? always : i == pad ? report : null);
    }

    [Fact]
    public void What_is_held_while_a_gamepad_is_plugged_in_counts_only_after_its_release()
    {
        Read(pushed);
        Expect(isPushed: false);
        Read(atRest);
        Read(pushed);
        Expect(isPushed: true, hasJustBeenPressed: true);
        Read(null);
        Expect(isPushed: false);
        Read(pushed);
        Expect(isPushed: false);

        void Read(Gamepads.Report? report) => pads.Read(i => i == 0 ? report : null);
    }

    /// <summary>A worn stick may rest a little beside its middle.</summary>
    [Fact]
    public void The_stick_that_is_pushed_farthest_steers()
    {
        pads.Read(static _ => atRest);
        pads.Read(static i => new Gamepads.Report(0, i == 2 ? new Vector2(0, 0.6f) : new Vector2(0.3f, 0)));
        Assert.Equal(0, pads.Stick.X, 0.001f);
        Assert.Equal(0.5f, pads.Stick.Y, 0.001f);
    }

    /// <summary>There are programs that pass on what a gamepad does as if a second one did the same a moment
    /// later.</summary>
    [Fact]
    public void A_press_that_a_second_gamepad_repeats_at_once_counts_only_once()
    {
        Read(atRest, atRest);
        Read(pushed, atRest);
        Expect(isPushed: true, hasJustBeenPressed: true);
        Read(pushed, pushed);
        Expect(isPushed: true);
        Read(atRest, pushed);
        Read(atRest, atRest);
        Read(pushed, atRest);
        Expect(isPushed: true, hasJustBeenPressed: true);

        void Read(Gamepads.Report first, Gamepads.Report second) =>
            pads.Read(i => i switch { 0 => first, 1 => second, _ => null });
    }

    /// <summary>The signal of the upper button on one maker's gamepads is that of the left button on
    /// another's.</summary>
    [Fact]
    public void The_left_button_of_a_gamepad_does_not_count_as_the_upper_one_after_another_gamepad_was_used()
    {
        Press(1, GamepadButton.RightFaceUp);
        Press(2, GamepadButton.RightFaceLeft);
        PadPresses.Read(pads);
        Assert.False(PadPresses.HasMissed(GamepadButton.RightFaceUp));

        void Press(int file, GamepadButton button)
        {
            pads.Read(static _ => atRest);
            pads.Read(_ => new Gamepads.Report(Gamepads.Bit(button), Vector2.Zero));
            PadPresses.Note(file, (1, 0x134, 1), pads);
        }
    }

    void Expect(bool isPushed, bool hasJustBeenPressed = false) =>
        Assert.Equal((isPushed ? Vector2.UnitX : Vector2.Zero, isPushed, hasJustBeenPressed),
            (pads.Stick, pads.IsDown(Button), pads.WentDown(Button)));
}
