/*
 * Checks how scripted fingers, steering keys and the mouse wheel turn into touches. Touches.Script
 * only queues input; a frame of the Stage must run before Touches.Get and Touches.Count show it.
 * Steering and the wheel appear as fingers too, so the tests read them in the same way as real
 * ones.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Xunit;

namespace Dunefall.Engine.Tests.Input;

public class TouchesTests
{
    [Fact]
    public void A_finger_begins_moves_rests_and_ends()
    {
        using var stage = new Stage();
        Touches.Script.Press(new(100, 50));
        Expect(stage, TouchPhase.Began, new(100, 50));
        Expect(stage, TouchPhase.Stationary, new(100, 50));
        Touches.Script.Move(new(120, 50));
        Expect(stage, TouchPhase.Moved, new(120, 50));
        Touches.Script.Release();
        Expect(stage, TouchPhase.Ended, new(120, 50));
        // An ended touch is listed for one frame and gone in the next.
        stage.Frames();
        Assert.Equal(0, Touches.Count);
    }

    [Fact]
    public void The_oldest_finger_stays_the_first()
    {
        using var stage = new Stage();
        Touches.Script.Press(new(100, 50), finger: 7);
        stage.Frames();
        Touches.Script.Press(new(300, 50), finger: 2);
        stage.Frames();
        Assert.Equal([7, 2], [Touches.Get(0).Id, Touches.Get(1).Id]);
        Touches.Script.Release(7);
        // The first frame reports finger 7 as ended, the second drops it, and finger 2 moves up to
        // index 0.
        stage.Frames(2);
        Assert.Equal(2, Touches.Get(0).Id);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(621, 1344)]
    public void Steering_keys_act_as_a_finger_that_pulls_the_joystick(int width, int height)
    {
        using var stage = new Stage();
        Screen.Resize(width, height);
        Touches.Script.Steer(new(0, 1));
        stage.Frames();
        // The virtual finger comes down at rest whatever the direction, and is pulled only in a
        // later frame.
        var rest = Touches.Get(0);
        Assert.Equal(TouchPhase.Began, rest.Phase);

        Touches.Script.Steer(new(-0.5f, 0));
        stage.Frames();
        var pulled = Touches.Get(0);
        Assert.Equal(TouchPhase.Moved, pulled.Phase);
        // Dividing by PixelsPerUnit makes the result independent of the window: half a pull is
        // 37.5 units, a full one 75.
        var units = (pulled.Position - rest.Position) / Canvas.PixelsPerUnit;
        Assert.True(Vector2.Distance(new(-37.5f, 0), units) < 0.01f, units.ToString());

        Touches.Script.Steer(Vector2.Zero);
        stage.Frames();
        Assert.Equal(TouchPhase.Ended, Touches.Get(0).Phase);
    }

    [Fact]
    public void Steering_keys_wait_while_a_finger_is_down_but_continue_when_one_comes_down_later()
    {
        using var stage = new Stage();
        Touches.Script.Press(new(900, 500));
        stage.Frames();
        Touches.Script.Steer(new(1, 0));
        stage.Frames();
        Assert.Equal(1, Touches.Count);

        Touches.Script.Release();
        // One frame ends the real finger, and the next lets the waiting keys put down theirs.
        stage.Frames(2);
        Assert.True(Touches.Get(0).IsVirtual);
        Touches.Script.Press(new(900, 500));
        stage.Frames();
        Assert.Equal(2, Touches.Count);
        Assert.True(Touches.Get(0).IsVirtual);
    }

    [Fact]
    public void The_mouse_wheel_acts_as_a_pinch_only_in_scenes_that_ask_for_it()
    {
        using var stage = new Stage();
        Touches.Script.TurnWheel(1);
        stage.Frames();
        Assert.Equal(0, Touches.Count);

        Touches.wheelPinches = true;
        Touches.Script.TurnWheel(1);
        stage.Frames(2);
        // The spread is taken while the first notch still holds both fingers down, so the second
        // notch must widen it further.
        float before = Spread();
        Touches.Script.TurnWheel(1);
        stage.Frames();
        Assert.True(Spread() > before);
        stage.Run(seconds: 0.3);
        Assert.Equal(0, Touches.Count);
    }

    [Theory]
    [InlineData(12), InlineData(30), InlineData(144)]
    public void A_notch_of_the_mouse_wheel_pinches_as_much_at_any_frame_rate(int framesPerSecond)
    {
        Assert.InRange(Pinch(framesPerSecond) / Pinch(60), 0.98f, 1.02f);

        // A pinch zooms faster the more it is spread, so what counts is the spread multiplied by the time.
        static float Pinch(int framesPerSecond)
        {
            using var stage = new Stage();
            stage.Clock.framesPerSecond = framesPerSecond;
            Touches.wheelPinches = true;
            Touches.Script.TurnWheel(1);
            stage.Frames();
            float sum = 0;
            // The first frame's spread is the zero level, so the first step adds nothing. The loop
            // ends when the wheel's fingers lift.
            for (float rest = Spread(); Touches.Get(0).IsDown; stage.Frames())
                sum += (Spread() - rest) * GameTime.unscaledDeltaTime;
            return sum;
        }
    }

    /// <summary>
    /// Needs two touches in the list.
    /// </summary>
    static float Spread() => Vector2.Distance(Touches.Get(0).Position, Touches.Get(1).Position);

    /// <summary>
    /// Runs one frame before it looks, so successive calls check successive frames.
    /// </summary>
    static void Expect(Stage stage, TouchPhase phase, Vector2 position)
    {
        stage.Frames();
        Assert.Equal((phase, position), (Touches.Get(0).Phase, Touches.Get(0).Position));
    }
}
