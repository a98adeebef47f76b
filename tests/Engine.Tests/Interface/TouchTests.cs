/*
 * Checks how buttons, sliders, toggles, lists and text fields answer fingers and keys, and who
 * gets a touch when things overlap. A test builds a canvas on a Stage, queues input through
 * Touches.Script and runs frames, in which the input is handled. Helpers such as Press and
 * PressArrow bundle the frames that one gesture needs. AddButton counts answers in clicks, which
 * most tests compare. Several waits of 0.4 s let the delay pass during which a newly opened window
 * ignores input.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Xunit;

namespace Dunefall.Engine.Tests.Interface;

public class TouchTests
{
    /// <summary>
    /// The middle of a window of 1280 by 720 pixels, where AddButton's button lies. Tests that
    /// resize the window need another point.
    /// </summary>
    static readonly Vector2 middle = new(640, 360);

    /// <summary>
    /// xUnit makes a new instance for each test case, so the count starts at zero each time.
    /// </summary>
    int clicks;

    [Fact]
    public void A_button_answers_only_if_the_finger_is_lifted_on_the_button_where_it_came_down()
    {
        using var stage = new Stage();
        var button = AddButton(stage, "Pay");
        stage.Frames();

        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
        // Neither leaving the button before the lift nor coming onto it from outside counts.
        Press(stage, middle, new(10, 10));
        Press(stage, new(10, 10), middle);
        Assert.Equal(1, clicks);
        button.interactable = false;
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
    }

    /// <summary>The finger moves to the side by as many canvas units as <paramref name="farthest"/> says, and is lifted
    /// at <paramref name="end"/>, always on the button. Two millimetres on a small phone are about 30 units.</summary>
    [Theory]
    [InlineData(1280, 720, 28, 28, 1), InlineData(1280, 720, 60, 60, 0), InlineData(1280, 720, 60, 0, 0)]
    [InlineData(540, 960, 28, -28, 1), InlineData(540, 960, 60, 60, 0), InlineData(540, 960, 60, 0, 0)]
    public void A_button_answers_a_finger_that_trembles_but_not_a_drag(int width, int height, float farthest,
        float end, int answers)
    {
        using var stage = new Stage();
        Screen.Resize(width, height);
        AddButton(stage, "Go Home");
        stage.Frames(2);
        var start = new Vector2(width, height) / 2;
        Touches.Script.Press(start);
        stage.Frames();
        // The farthest point gets a frame of its own. Otherwise the case that goes 60 units aside
        // and returns to 0 would look like a finger that never moved, while it must count as a
        // drag.
        foreach (float aside in (float[])[farthest, end])
        {
            // Units become pixels, so the finger covers the same part of the button in each
            // window; 60 units stay within its half width of 100.
            Touches.Script.Move(start + new Vector2(aside * Canvas.PixelsPerUnit, 0));
            stage.Frames();
        }
        Touches.Script.Release();
        stage.Frames();
        Assert.Equal(answers, clicks);
    }

    [Fact]
    public void A_text_field_gets_what_is_typed_until_a_touch_elsewhere_and_keys_do_not_steer_meanwhile()
    {
        using var stage = new Stage();
        var label = new Label();
        var field = new TextField { label = label, text = "1", maxLength = 3 };
        stage.Add(
            Ui.OnScreen("Screen", Ui.Object("Name", Anchor.Centre, new(200, 100), default, field, new Image(), label)));
        stage.Frames();

        // The tap makes the field the one that is written to.
        Press(stage, middle, middle);
        Touches.Script.Steer(Vector2.UnitY);
        // Traced with at most 3 letters: "1" becomes "12", the backspace leaves "1", then "3" and
        // "4" give "134", and "5" finds no room.
        Touches.Script.Type("2\b345");
        stage.Frames();
        // The label shows a caret that is not part of the field's text. No touch exists although a
        // steering key is held.
        Assert.Equal(("134", "134|", 0), (field.text, label.text, Touches.Count));
        Touches.Script.Steer(Vector2.Zero);
        Press(stage, new(10, 10), new(10, 10));
        // The backspace comes after the touch elsewhere, so it must change nothing.
        Touches.Script.Type("\b");
        stage.Frames();
        Assert.Equal(("134", "134", null), (field.text, label.text, Keys.writer));
    }

    [Fact]
    public void Only_an_image_that_stops_touches_covers_a_button()
    {
        using var stage = new Stage();
        AddButton(stage, "Pay");
        var cover = new Image();
        var group = new CanvasGroup();
        var panel = Ui.Object("Panel", Anchor.Fill, default, default, cover, group);
        stage.Add(Ui.OnScreen("Popup", panel));
        stage.Frames();

        // The popup covers the button, but an image is no touch target unless told so.
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
        Assert.False(Ui.IsOverInterface(new(10, 10)));

        cover.isTouchTarget = true;
        stage.Frames();
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
        // The cover itself counts as interface here, even far from the button.
        Assert.True(Ui.IsOverInterface(new(10, 10)));

        // The group overrules the image's own setting, so the touch falls through to the button
        // again.
        group.blocksTouches = false;
        stage.Frames();
        Press(stage, middle, middle);
        Assert.Equal(2, clicks);
    }

    /// <summary>A player who taps a window's cross twice must not press the button below the window. Other buttons
    /// answer as soon as the window has faded away, during which it is locked.</summary>
    [Theory]
    [InlineData(0, false, 0), InlineData(0.3, false, 1), InlineData(0.3, true, 0)]
    public void A_button_below_a_window_answers_a_moment_after_the_window_has_begun_to_close(double secondsToFade,
        bool isTappedTwice, int answers)
    {
        using var stage = new Stage();
        AddButton(stage, "Buy");
        var group = new CanvasGroup();
        var window = stage.Add(Ui.OnScreen("Window", new KeyFocus(), group, new Image { isTouchTarget = true }));
        // Lets the delay after opening pass, so that only closing matters below.
        stage.Run(1);
        // The default position is the corner (0, 0), away from the button. With isTappedTwice the
        // window is tapped exactly where the button lies, and the second tap follows below.
        Press(stage, isTappedTwice ? middle : default, isTappedTwice ? middle : default);
        // The wait counts from this lock and not from the window's disappearance. After a fade of
        // 0.3 s it is over for a button elsewhere, but not at the place that was tapped just
        // before.
        group.interactable = false;
        stage.Run(secondsToFade);
        window.SetActive(false);
        stage.Frames(3);
        Press(stage, middle, middle);
        Assert.Equal(answers, clicks);
        // After this even the place that was tapped twice answers, which adds one click in each
        // case.
        stage.Run(0.4);
        Press(stage, middle, middle);
        Assert.Equal(answers + 1, clicks);
    }

    /// <summary>A window may open right where the thumb steers the hero. Some windows leave the keys to him.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_button_of_a_window_answers_only_a_moment_after_the_window_has_opened(bool leavesKeys)
    {
        using var stage = new Stage();
        var window = AddButton(stage, "Go Home", new KeyFocus { waitsForCall = leavesKeys }).sceneObject;
        // Closing and reopening starts the delay anew, and the second in between makes sure that
        // the first opening has no part in it.
        window.SetActive(false);
        stage.Run(1);
        window.SetActive(true);
        stage.Run(0.1);
        Press(stage, middle, middle);
        Assert.Equal(0, clicks);
        // The press at 0.1 s came too early; by now about 0.5 s have passed since the window
        // opened.
        stage.Run(0.4);
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
    }

    /// <summary>A key that was pressed for the game must not answer a window that opens just then.</summary>
    [Theory]
    [InlineData(MenuKey.Confirm), InlineData(MenuKey.Back)]
    public void Keys_reach_a_window_only_a_moment_after_it_has_opened(MenuKey key)
    {
        using var stage = new Stage();
        var keys = new KeyFocus();
        // Back counts in the same field as the button's click, so one assertion serves both keys.
        keys.onBack += () => clicks++;
        var window = AddButton(stage, "Go Home", keys).sceneObject;
        window.SetActive(false);
        stage.Run(1);
        window.SetActive(true);
        stage.Run(0.1);
        Touches.Script.PressKey(key);
        // The early key must be dropped and not kept: even when the delay is over, it has no
        // effect.
        stage.Run(0.4);
        Assert.Equal(0, clicks);
        Touches.Script.PressKey(key);
        stage.Frames(2);
        Assert.Equal(1, clicks);
    }

    /// <summary>The button is 100 units high, and its rim 10 units.</summary>
    [Theory]
    [InlineData(54, true), InlineData(64, false), InlineData(-54, false)]
    public void The_rim_below_a_button_is_part_of_it(float unitsBelowMiddle, bool isPart)
    {
        using var stage = new Stage();
        var button = AddButton(stage, "Pay");
        button.rim = 10;
        stage.Frames();
        // Screen y grows upwards, so a place below the middle is subtracted. The button ends 50
        // units below it and the rim at 60: 54 is inside and 64 outside. At -54, above the button,
        // there is no rim.
        var place = middle - new Vector2(0, unitsBelowMiddle * Canvas.PixelsPerUnit);
        Press(stage, place, place);
        Assert.Equal((isPart ? 1 : 0, isPart), (clicks, Ui.IsOverInterface(place)));
    }

    [Fact]
    public void A_resting_button_ignores_fingers_and_keys_until_its_time_is_over()
    {
        using var stage = new Stage();
        var button = AddButton(stage, "Pay");
        stage.Frames();
        button.Rest(0.5f);
        // A shorter rest must not cut the longer one short: 0.3 s later the button still rests.
        button.Rest(0.1f);
        stage.Run(0.3);
        Press(stage, middle, middle);
        button.Click();
        Assert.Equal(0, clicks);
        stage.Run(0.3);
        Press(stage, middle, middle);
        button.Click();
        // One answer comes from the finger and one from Click, which obeys the rest as well.
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_canvas_with_a_higher_order_of_its_own_is_touched_first()
    {
        using var stage = new Stage();
        // This canvas sits on the button itself. Its order lifts the button above the popup, which
        // was added later and would otherwise cover it.
        var lifted = new Canvas { overridesOrder = true, order = 1000 };
        AddButton(stage, "Counter", lifted);
        stage.Add(Ui.OnScreen("Popup",
            Ui.Object("Cover", Anchor.Fill, default, default, new Image { isTouchTarget = true })));
        stage.Frames();

        Press(stage, middle, middle);
        Assert.Equal(1, clicks);

        // Without its own order the button falls back behind the cover, so the count stays at 1.
        lifted.overridesOrder = false;
        stage.Frames();
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_locked_group_disables_its_buttons_but_still_stops_touches()
    {
        using var stage = new Stage();
        AddButton(stage, "Pay", new CanvasGroup { interactable = false });
        stage.Frames();
        Press(stage, middle, middle);
        Assert.Equal(0, clicks);
        // Touches must not pass through a locked button to whatever lies behind it.
        Assert.True(Ui.IsOverInterface(middle));
    }

    [Fact]
    public void A_button_that_has_shrunk_to_nothing_stops_no_touches()
    {
        using var stage = new Stage();
        AddButton(stage, "Pay").transform.LocalScale = Vector3.Zero;
        stage.Frames();
        Press(stage, middle, middle);
        Assert.Equal(0, clicks);
        // In contrast to a locked button, one without any area leaves the touch to what is behind.
        Assert.False(Ui.IsOverInterface(middle));
    }

    [Fact]
    public void A_panel_on_the_ground_is_touched_where_the_camera_sees_it()
    {
        using var stage = new Stage();
        var camera = new Camera();
        stage.Add(new SceneObject("Camera", at: new(0, 14, -13)) { camera }).transform.LookAt(Vector3.Zero);
        // A pitch of 90 lays the panel flat on the ground. Its 200 units are 2 units of the world,
        // so around (3, 0, 1) it covers x from 2 to 4 and z from 0 to 2.
        stage.Add(Ui.InWorld("Panel", new(3, 0, 1), new(200, 200), pitch: 90, new Image { isTouchTarget = true }));
        stage.Frames();

        // Projects a point of the ground to its pixel. The pattern only names the result and
        // matches every time, so the default is not used.
        Vector2 On(float x, float z) => camera.WorldToScreen(new(x, 0, z)) is var p ? new(p.X, p.Y) : default;
        Assert.True(Ui.IsOverInterface(On(3.9f, 1.9f)));
        Assert.True(Ui.IsOverInterface(On(2.1f, 0.1f)));
        Assert.False(Ui.IsOverInterface(On(4.1f, 1)));
        Assert.False(Ui.IsOverInterface(On(3, 2.1f)));
    }

    [Fact]
    public void A_slider_follows_the_finger_and_stops_at_its_ends()
    {
        using var stage = new Stage();
        var slider = new Slider { max = 10 };
        int changes = 0;
        slider.onValueChanged += _ => changes++;
        stage.Add(Ui.OnScreen("Canvas", Ui.Object("Volume", Anchor.Centre, new(400, 40), default, slider)));
        stage.Frames();
        slider.SetSilently(3);
        Assert.Equal(0, changes);

        // The finger comes down halfway, which is the first change, and then goes far beyond the
        // right end, which is the second. The value stops at 10, and lifting the finger changes
        // nothing.
        Press(stage, middle, new(5000, 360));
        Assert.Equal(10, slider.Value);
        Assert.Equal(2, changes);
    }

    [Fact]
    public void A_toggle_changes_with_each_tap_or_stroke_and_silently_from_code()
    {
        using var stage = new Stage();
        var on = new SceneObject("On");
        var off = new SceneObject("Off");
        var toggle = new Toggle { whenOn = on, whenOff = off };
        int changes = 0;
        toggle.onValueChanged += _ => changes++;
        stage.Add(Ui.OnScreen("Canvas", Ui.Object("Music", Anchor.Centre, new(100, 60), default, toggle, on, off)));
        stage.Frames();
        // Shows one object and hides the other as a tap would, but raises no event.
        toggle.SetSilently(true);
        Assert.Equal((0, true, false), (changes, on.IsActive, off.IsActive));

        Press(stage, middle, middle);
        Assert.Equal((1, false, true), (changes, on.IsActive, off.IsActive));
        // Lifting the finger outside cancels the tap, as with a button.
        Press(stage, middle, new(10, 10));
        Assert.Equal(1, changes);
        // The stroke stays on the toggle: at 0.6 pixels per unit its 100 units are 60 pixels, 30
        // to each side. It counts once, not at both ends.
        Press(stage, middle - new Vector2(20, 0), middle + new Vector2(20, 0));
        Assert.Equal(2, changes);
    }

    [Fact]
    public void A_list_scrolls_when_one_of_its_buttons_is_dragged_and_shows_only_what_fits()
    {
        using var stage = new Stage();
        var button = new Button();
        button.onClick += () => clicks++;
        var content = Ui.Object("Content", Anchor.FillTop, new(0, 1000), default,
            Ui.Object("Buy", Anchor.FillTop, new(0, 900), default, button));
        var list = new ScrollView { content = (RectTransform)content.transform };
        stage.Add(
            Ui.OnScreen("Canvas", Ui.Object("List", Anchor.Centre, new(300, 400), default, list, new Mask(), content)));
        stage.Frames();

        // The finger comes down on the button, which fills most of the list, and then drags far
        // enough to become a scroll, so the button must not answer.
        Touches.Script.Press(middle);
        stage.Frames();
        Touches.Script.Move(middle + new Vector2(0, 60));
        stage.Frames();
        Press(stage, middle + new Vector2(0, 60), middle + new Vector2(0, 120));
        Assert.Equal(0, clicks);
        Assert.InRange(list.Position, 1, 600);
        // A tap without a drag still reaches the button at its scrolled place.
        Press(stage, middle, middle);
        Assert.Equal(1, clicks);
        // The list ends 200 units, or 120 pixels, above its middle. At 130 the button's hidden
        // part is cut off by the mask and can't be touched.
        Press(stage, middle + new Vector2(0, 130), middle + new Vector2(0, 130));
        Assert.Equal(1, clicks);
    }

    /// <summary>The window is maximised by a key while the mouse is pressed.</summary>
    [Fact]
    public void When_the_window_changes_a_held_list_stays_where_it_is_and_a_held_button_answers_once()
    {
        using var stage = new Stage();
        AddButton(stage, "Pay");
        var content = Ui.Object("Content", Anchor.FillTop, new(0, 3000));
        var list = new ScrollView { content = (RectTransform)content.transform };
        stage.Add(Ui.OnScreen("Canvas", Ui.Object("List", Anchor.Centre, new(300, 400), new(600, 0), list, content)));
        stage.Frames();
        // The list lies 600 units right of the middle, which is 360 pixels, so its own middle is
        // at x = 1000.
        Vector2 onList = new(1000, 300);
        Touches.Script.Press(middle);
        Touches.Script.Press(onList, finger: 1);
        stage.Frames();
        Touches.Script.Move(onList + new Vector2(0, 60), finger: 1);
        stage.Frames();
        float position = list.Position;
        Assert.True(position > 0);

        // Both fingers are held during the change. The positions that follow jump because the
        // window is different, not because anyone dragged.
        Screen.Resize(1920, 1060);
        stage.Frames(2);
        Touches.Script.Move(new(960, 530));
        Touches.Script.Move(onList + new Vector2(200, 200), finger: 1);
        stage.Frames();
        // The jump of 200 pixels must not scroll the list, nor may it make the button answer
        // early.
        Assert.Equal(position, list.Position);
        Assert.Equal(0, clicks);
        Touches.Script.Release();
        // From the new position on, 60 pixels are a real drag again, so the list moves on from
        // where it was.
        Touches.Script.Move(onList + new Vector2(200, 260), finger: 1);
        stage.Frames();
        Assert.True(list.Position > position);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_scrolls_with_the_mouse_wheel_and_to_the_button_that_keys_choose()
    {
        using var stage = new Stage();
        var rows = Ui.Object("Rows", Anchor.FillTop, default, default, new VerticalLayout { fitsHeight = true });
        for (int i = 0; i < 10; i++)
            rows.Add(Ui.Object("Row", Anchor.FillTop, new(0, 100), default,
                Ui.Object("Buy", Anchor.Centre, new(80, 40), default, new Button())));
        var list = new ScrollView { content = (RectTransform)rows.transform };
        stage.Add(Ui.OnScreen("Canvas", new KeyFocus(),
            Ui.Object("List", Anchor.Centre, new(300, 400), default, list, new Mask(), rows)));
        stage.Frames();

        Touches.Script.Press(middle);
        stage.Frames();
        Touches.Script.Release();
        Touches.Script.TurnWheel(-1);
        // Gives the scrolling time to come to rest.
        stage.Run(1);
        Assert.InRange(list.Position, 100, 250);

        // The seventh row covers 600 to 700 units from the top. In a view of 400 it is complete
        // only between the positions 300 and 600. The release after each step makes the next one a
        // new key press.
        for (int i = 0; i < 6; i++)
        {
            Touches.Script.Steer(new(0, -1));
            stage.Frames(2);
            Touches.Script.Steer(default);
            stage.Frames(2);
        }
        // The seventh row is completely visible.
        Assert.InRange(list.Position, 300, 600);
    }

    /// <summary>A mark may stand out above the first row.</summary>
    [Fact]
    public void Arrows_that_lead_back_to_the_first_row_scroll_to_the_beginning_of_the_list()
    {
        using var stage = new Stage();
        // The padding puts the first row 40 units below the beginning, so scrolling just far
        // enough to show the row could stop short of 0.
        var rows = Ui.Object("Rows", Anchor.FillTop, default, default,
            new VerticalLayout { fitsHeight = true, padding = new Padding(40) });
        for (int i = 0; i < 10; i++)
            rows.Add(Ui.Object("Row", Anchor.FillTop, new(0, 100), default,
                Ui.Object("Buy", Anchor.Centre, new(80, 40), default, new Button())));
        var list = new ScrollView { content = (RectTransform)rows.transform };
        stage.Add(Ui.OnScreen("Canvas", new KeyFocus(),
            Ui.Object("List", Anchor.Centre, new(300, 400), default, list, new Mask(), rows)));
        stage.Run(0.4);
        for (int i = 0; i < 5; i++)
            PressArrow(stage, new(0, -1));
        Assert.True(list.Position > 100);
        for (int i = 0; i < 5; i++)
            PressArrow(stage, new(0, 1));
        Assert.Equal(0, list.Position);
    }

    /// <summary>Only the first two rows have a button that can be pressed.</summary>
    [Fact]
    public void Arrows_scroll_on_to_rows_without_buttons_and_Enter_presses_no_button_out_of_sight()
    {
        using var stage = new Stage();
        var rows = Ui.Object("Rows", Anchor.FillTop, default, default, new VerticalLayout { fitsHeight = true });
        for (int i = 0; i < 10; i++)
        {
            // The other eight rows can't be chosen, so the arrows have to scroll the list without
            // a button to go to.
            var button = new Button { interactable = i < 2 };
            button.onClick += () => clicks++;
            var buy = Ui.Object("Buy", Anchor.Centre, new(80, 40), default, button);
            rows.Add(Ui.Object("Row", Anchor.FillTop, new(0, 100), default, buy));
        }
        var list = new ScrollView { content = (RectTransform)rows.transform };
        var view = Ui.Object("List", Anchor.Centre, new(300, 400), default, list, new Mask(), rows);
        stage.Add(Ui.OnScreen("Canvas", new KeyFocus(), view));
        stage.Frames(2);

        for (int i = 0; i < 6; i++)
        {
            PressArrow(stage, new(0, -1));
            stage.Run(1);
        }
        // Ten rows of 100 in a view of 400 leave 600 units to scroll, and the arrows reach that
        // end.
        Assert.Equal(list.Length, list.Position, tolerance: 1);
        // The chosen button has been scrolled out of sight. The first Enter only brings it back
        // into view, and the second presses it.
        PressEnter(stage);
        Assert.Equal(0, clicks);
        Assert.InRange(list.Position, 0, 100);
        PressEnter(stage);
        Assert.Equal(1, clicks);
    }

    /// <summary>Otherwise the rows of the list would hide its frame, and the frame a button's text.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_frame_of_the_chosen_thing_lies_over_a_list_but_behind_the_face_of_a_button(bool isList)
    {
        using var stage = new Stage();
        var face = new Image();
        var row = Ui.Object("Row", Anchor.FillTop, new(0, 1000), default, face);
        Component thing = isList ? new ScrollView { content = (RectTransform)row.transform } : new Button();
        // The template has a single image, so with the row's face two images are drawn in all.
        var frame = new Template("Frame", static () => Ui.Object("", Anchor.Fill, default, default, new Image()));
        stage.Add(Ui.OnScreen("Canvas", new KeyFocus { coversScreen = true, frame = frame },
            Ui.Object("Thing", Anchor.Centre, new(300, 400), default, thing, row)));
        Touches.Script.PressKey(MenuKey.Confirm);
        stage.Frames(3);

        var drawn = CanvasRunner.Elements.ToArray().Select(static one => one.Graphic).OfType<Image>().ToList();
        // Elements are listed in the order of drawing. Index 0 for the face means that the frame
        // lies over it, index 1 that the frame lies behind.
        Assert.Equal((2, isList ? 0 : 1), (drawn.Count, drawn.IndexOf(face)));
    }

    [Fact]
    public void A_touch_ends_choosing_buttons_by_keys_while_the_hero_can_walk()
    {
        using var stage = new Stage();
        var called = new KeyFocus { waitsForCall = true };
        var map = Ui.Object("Map", Anchor.Centre, new(60, 40), default, new Button(), new Image());
        stage.Add(Ui.OnScreen("Canvas", called, map));
        Touches.Script.PressKey(MenuKey.Buttons);
        stage.Frames();
        // A focus that waits for a call gets the keys only through Take.
        called.Take();
        stage.Frames(3);
        Assert.Equal(called, KeyFocus.Owner);
        // The corner is away from the map button, so it is the touch itself that ends the choice
        // and not a click.
        Press(stage, new(10, 10), new(10, 10));
        Assert.Null(KeyFocus.Owner);
    }

    [Fact]
    public void An_arrow_chooses_the_button_in_its_direction_and_not_a_neighbour_that_lies_slightly_lower()
    {
        using var stage = new Stage();
        var tab = new Button();
        var neighbour = new Button();
        var below = new Button();
        // The neighbour lies 6 units lower but 80 aside, the other button 160 lower and 150 aside.
        // Height alone would choose the neighbour, so the angle has to count.
        AddKeys(stage, () => tab, (tab, new(0, 100)), (neighbour, new(80, 94)), (below, new(150, -60)));

        PressArrow(stage, new(0, -1));
        Assert.Equal(below, PressEnter(stage, tab, neighbour, below));
    }

    [Fact]
    public void When_the_chosen_button_is_locked_the_suggested_one_is_chosen_again()
    {
        using var stage = new Stage();
        var close = new Button();
        var craft = new Button();
        var collect = new Button { interactable = false };
        // The suggested button is locked at first, so the choice has to start elsewhere; the arrow
        // to the left then leads to craft.
        AddKeys(stage, () => collect, (close, new(200, 200)), (craft, new(0, 0)), (collect, new(200, 0)));

        PressArrow(stage, new(-1, 0));
        Assert.Equal(craft, PressEnter(stage, close, craft, collect));
        craft.interactable = false;
        // During these frames neither craft nor collect can be chosen. When collect is unlocked,
        // the suggestion must win over any stopgap.
        stage.Frames(2);
        collect.interactable = true;
        Assert.Equal(collect, PressEnter(stage, close, craft, collect));
    }

    /// <summary>On upright screens, the list of goods fades out while there is news.</summary>
    [Fact]
    public void A_chosen_button_that_only_makes_room_stays_chosen()
    {
        using var stage = new Stage();
        var card = new Button();
        var list = new Button();
        var group = new CanvasGroup();
        stage.Add(Ui.OnScreen("Canvas", new KeyFocus { coversScreen = true, first = () => card },
            Ui.Object("Card", Anchor.Centre, new(60, 40), default, card, new Image()),
            Ui.Object("List", Anchor.Centre, new(60, 40), new(200, 0), group, list, new Image())));
        stage.Frames(2);
        PressArrow(stage, new(1, 0));
        group.Fade(isShown: false, 1);
        stage.Frames(2);
        // Null shows that Enter neither presses the fading button nor jumps to the card.
        Assert.Null(PressEnter(stage, card, list));
        group.Fade(isShown: true, 1);
        stage.Frames(2);
        // No arrow was pressed since, so the list's button must have stayed chosen.
        Assert.Equal(list, PressEnter(stage, card, list));
    }

    /// <summary>
    /// Builds a canvas whose keys start at the button that first returns. It is a function because
    /// it is asked again later, when the choice is lost. The final wait lets the window's opening
    /// delay pass.
    /// </summary>
    static void AddKeys(Stage stage, System.Func<Component?> first,
        params System.ReadOnlySpan<(Button, Vector2)> buttons)
    {
        var canvas = Ui.OnScreen("Canvas", new KeyFocus { first = first });
        foreach (var (button, place) in buttons)
            canvas.Add(Ui.Object("Button", Anchor.Centre, new(60, 40), place, button, new Image()));
        stage.Add(canvas);
        stage.Run(0.4);
    }

    /// <summary>
    /// Lets go of the key again; without that, a second call in the same direction would look like
    /// one long press.
    /// </summary>
    static void PressArrow(Stage stage, Vector2 direction)
    {
        Touches.Script.Steer(direction);
        stage.Frames(2);
        Touches.Script.Steer(default);
        stage.Frames(2);
    }

    /// <summary>Presses Enter and returns the button that answers, or null if none does.</summary>
    static Button? PressEnter(Stage stage, params System.ReadOnlySpan<Button> buttons)
    {
        Button? pressed = null;
        // The handlers stay attached after the return, but each call has its own variable, so
        // older ones can't disturb the result.
        foreach (var button in buttons)
            button.onClick += () => pressed = button;
        // Lets changes that the caller has just made take effect before the key comes.
        stage.Frames();
        Touches.Script.PressKey(MenuKey.Confirm);
        stage.Frames(2);
        return pressed;
    }

    /// <summary>
    /// Adds a button of 200 by 100 units in the middle of a new canvas. The parts go on the
    /// button's own object, so a KeyFocus or CanvasGroup given here sits beside the button. No
    /// frame is run, so the caller must run one before touching it.
    /// </summary>
    Button AddButton(Stage stage, string name, params Component[] parts)
    {
        var button = new Button();
        button.onClick += () => clicks++;
        var one = Ui.Object(name, Anchor.Centre, new(200, 100), default, button, new Image());
        foreach (var part in parts)
            one.Add(part);
        stage.Add(Ui.OnScreen("Canvas", one));
        return button;
    }

    /// <summary>
    /// A whole gesture in five frames. Coming down, moving and lifting get separate frames so that
    /// each is noticed, and the last frame clears the ended touch before the next gesture.
    /// </summary>
    static void Press(Stage stage, Vector2 down, Vector2 up)
    {
        Touches.Script.Press(down);
        stage.Frames(2);
        Touches.Script.Move(up);
        stage.Frames();
        Touches.Script.Release();
        stage.Frames(2);
    }
}
