using System.Threading;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Raylib_cs;
using SDL;
using Xunit;
using static SDL.SDL_GamepadButton;

namespace Dunefall.Tests;

public sealed class GamepadTests : OnStage
{
    readonly Gamepads pads = new();
    readonly Devices devices;

    public GamepadTests()
    {
        Gamepads.Open();
        devices = new Devices(pads);
    }

    public override void Dispose()
    {
        pads.Dispose();
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
        base.Dispose();
    }

    /// <summary>Some devices that aren't gamepads at all report that their stick and buttons are always
    /// pushed.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(5)]
    public void Every_gamepad_can_be_used_whatever_was_plugged_in_before_it(int others)
    {
        var always = new VirtualPad[others];
        for (int i = 0; i < others; i++)
            Push(always[i] = new VirtualPad(), -Vector2.UnitX);
        using var pad = new VirtualPad();
        Settle();
        Expect(isPushed: false);
        Push(pad, Vector2.UnitX);
        Frame();
        Expect(isPushed: true, hasJustBeenPressed: true);
        Frame();
        Expect(isPushed: true);
        Release(pad);
        Frame();
        Expect(isPushed: false);
        Array.ForEach(always, static one => one.Dispose());
    }

    /// <summary>Wireless gamepads need a moment to report what is held, such as the button that has woken
    /// them.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void What_is_held_while_a_gamepad_is_plugged_in_counts_only_after_its_release(bool isReportedLate)
    {
        using (var pad = new VirtualPad())
        {
            if (isReportedLate)
                Frame();
            Push(pad, Vector2.UnitX);
            Settle();
            Expect(isPushed: false);
            Release(pad);
            Frame();
            Push(pad, Vector2.UnitX);
            Frame();
            Expect(isPushed: true, hasJustBeenPressed: true);
        }
        Frame();
        Expect(isPushed: false);
        Assert.False(pads.AreConnected);
    }

    /// <summary>A worn stick may rest a little beside its middle.</summary>
    [Fact]
    public void The_stick_that_is_pushed_farthest_steers()
    {
        using var worn = new VirtualPad { Stick = new Vector2(0.15f, 0) };
        using var pad = new VirtualPad();
        Settle();
        Assert.Equal(Vector2.Zero, devices.Steering);
        worn.Stick = new Vector2(0.3f, 0);
        pad.Stick = new Vector2(0, 0.6f);
        Frame();
        Assert.Equal(0, devices.Steering.X, 0.001f);
        Assert.Equal(0.5f, devices.Steering.Y, 0.001f);
    }

    /// <summary>Somebody may touch a gamepad that lies beside the keyboard.</summary>
    [Fact]
    public void Whoever_steers_with_keys_sees_pictures_of_keys_even_if_a_gamepad_is_pushed_too()
    {
        using var pad = new VirtualPad();
        Settle();
        Press(KeyboardKey.W, isDown: true);
        Push(pad, Vector2.UnitX);
        Frame();
        var withKey = (devices.Steering, devices.IsGamepadUsed);
        Press(KeyboardKey.W, isDown: false);
        Frame();
        Assert.Equal((Vector2.UnitX, true), (devices.Steering, devices.IsGamepadUsed));
        Assert.Equal((Vector2.UnitY, false), withKey);
    }

    /// <summary>There are programs that pass on what a gamepad does as if a second one did the same a moment
    /// later.</summary>
    [Fact]
    public void A_press_that_a_second_gamepad_repeats_at_once_counts_only_once()
    {
        using var first = new VirtualPad();
        using var second = new VirtualPad();
        Settle();
        for (int i = 0; i < 2; i++)
        {
            Push(first, Vector2.UnitX);
            Frame();
            Expect(isPushed: true, hasJustBeenPressed: true);
            Push(second, Vector2.UnitX);
            Frame();
            Expect(isPushed: true);
            Release(first);
            Frame();
            Release(second);
            Frame();
            Expect(isPushed: false);
        }
    }

    /// <summary>A gamepad reports what it does even if the player uses it for another program. He may still push it
    /// when he comes back.</summary>
    [Fact]
    public void A_gamepad_steers_presses_and_vibrates_only_while_the_game_has_the_focus()
    {
        using var pad = new VirtualPad();
        Settle();
        Push(pad, Vector2.UnitX);
        Frame();
        Expect(isPushed: true, hasJustBeenPressed: true);
        Application.SetFocus(false);
        Frame();
        Expect(isPushed: false);
        Release(pad);
        Frame();
        Push(pad, Vector2.UnitX);
        pads.Vibrate(HapticStrength.Heavy);
        Frame();
        Expect(isPushed: false);
        Assert.Empty(pad.Felt);
        Application.SetFocus(true);
        Frame();
        Expect(isPushed: true);
        pads.Vibrate(HapticStrength.Heavy);
        Frame();
        Assert.NotEmpty(pad.Felt);
    }

    [Fact]
    public void A_press_that_is_shorter_than_a_frame_counts()
    {
        using var pad = new VirtualPad();
        Settle();
        pad.Buttons.UnionWith([SDL_GAMEPAD_BUTTON_SOUTH, SDL_GAMEPAD_BUTTON_DPAD_RIGHT]);
        pads.Look();
        Release(pad);
        pads.Look();
        Frame();
        Expect(isPushed: true, hasJustBeenPressed: true);
        Frame();
        Expect(isPushed: false);
    }

    /// <summary>The pictures in the game and the table in the readme show these buttons.</summary>
    [Theory]
    [InlineData(SDL_GAMEPAD_BUTTON_SOUTH, MenuKey.Confirm)]
    [InlineData(SDL_GAMEPAD_BUTTON_EAST, MenuKey.Back)]
    [InlineData(SDL_GAMEPAD_BUTTON_NORTH, MenuKey.Buttons)]
    [InlineData(SDL_GAMEPAD_BUTTON_WEST)]
    [InlineData(SDL_GAMEPAD_BUTTON_START, MenuKey.Back, MenuKey.Pause)]
    [InlineData(SDL_GAMEPAD_BUTTON_BACK, MenuKey.Settings)]
    public void Each_button_has_its_own_task(SDL_GamepadButton button, params MenuKey[] expected)
    {
        using var pad = new VirtualPad();
        Settle();
        pad.Buttons.Add(button);
        Frame();
        Assert.Equal(expected, Array.FindAll(Enum.GetValues<MenuKey>(), devices.WentDown));
        Assert.Equal(button == SDL_GAMEPAD_BUTTON_NORTH, devices.IsButtonsKeyHeld);
        Assert.Equal(expected.Length > 0, devices.IsGamepadUsed);
    }

    [Fact]
    public void Every_gamepad_vibrates_for_a_moment_and_more_strongly_for_stronger_impulses()
    {
        using var first = new VirtualPad();
        using var second = new VirtualPad();
        pads.Start();
        foreach (var strength in Enum.GetValues<HapticStrength>())
        {
            int before = first.Felt.Count;
            pads.Vibrate(strength);
            WaitUntil(() => first.Felt.Count == before + 2 && second.Felt.Count == before + 2);
        }
        Assert.Equal(first.Felt, second.Felt);
        Assert.True(first.Felt is [> 0 and var light, 0, var medium, 0, var heavy, 0] && light < medium && medium < heavy);
    }

    [Fact]
    public void A_gamepad_that_takes_long_to_vibrate_holds_up_no_frame()
    {
        using var isAsked = new ManualResetEventSlim();
        using var isFree = new ManualResetEventSlim();
        bool hasAnswered = false;
        using var pad = new VirtualPad
        {
            OnVibrate = () =>
            {
                isAsked.Set();
                isFree.Wait(10_000);
                hasAnswered = true;
            },
        };
        pads.Start();
        pads.Vibrate(HapticStrength.Heavy);
        WaitUntil(() => isAsked.IsSet);
        for (int i = 0; i < 3; i++)
        {
            pads.Vibrate(HapticStrength.Light);
            stage.Frames();
            Assert.False(devices.WentDown(MenuKey.Confirm));
        }
        Assert.False(hasAnswered);
        isFree.Set();
    }

    /// <summary>While a gamepad is told to vibrate, the library reads none. The hero would run on for that
    /// long.</summary>
    [Fact]
    public void A_gamepad_that_takes_long_to_vibrate_does_so_only_once()
    {
        using var slow = new VirtualPad { OnVibrate = static () => Thread.Sleep(300) };
        using var pad = new VirtualPad();
        pads.Start();
        for (int i = 1; i <= 2; i++)
        {
            pads.Vibrate(HapticStrength.Heavy);
            WaitUntil(() => pad.Felt.Count == 2 * i);
        }
        Assert.Equal(2, slow.Felt.Count);
    }

    static unsafe void Press(KeyboardKey key, bool isDown)
    {
        var change = new AutomationEvent { Type = isDown ? 2u : 1u };
        change.Params[0] = (int)key;
        Raylib.PlayAutomationEvent(change);
    }

    static void Push(VirtualPad pad, Vector2 stick)
    {
        pad.Stick = stick;
        pad.Buttons.Add(SDL_GAMEPAD_BUTTON_SOUTH);
    }

    static void Release(VirtualPad pad)
    {
        pad.Stick = Vector2.Zero;
        pad.Buttons.Clear();
    }

    /// <summary>Lets the new gamepads report what is already pushed.</summary>
    void Settle()
    {
        Frame();
        Thread.Sleep(150);
        Frame();
    }

    void Frame()
    {
        pads.Look();
        stage.Frames();
    }

    static void WaitUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(done, 10_000));

    void Expect(bool isPushed, bool hasJustBeenPressed = false) =>
        Assert.Equal((isPushed ? Vector2.UnitX : Vector2.Zero, hasJustBeenPressed),
            (devices.Steering, devices.WentDown(MenuKey.Confirm)));
}
