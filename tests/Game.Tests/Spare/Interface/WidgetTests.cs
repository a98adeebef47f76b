/*
 * Tests three widgets that move over time: a row of swiped pages, an element that glides after its
 * place in a layout, and a cursor that follows a finger. Touches are scripted in screen pixels,
 * and frames are run between them so that each is seen separately. The tests look once in the
 * middle of a movement and again after it has had time to end, which tells a smooth motion from a
 * jump.
 */
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Spare.Interface.Widgets;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Interface;

public sealed class WidgetTests : OnStage
{
    static readonly Vector2 middle = new(640, 360);

    [Theory]
    [InlineData(-60, 1, 1)]
    [InlineData(-4, 30, 0)]
    [InlineData(-4, 80, 1)]
    [InlineData(60, 1, 0)]
    public void A_fast_swipe_turns_the_page_and_a_slow_one_snaps_to_the_nearest(float step, int steps, int page)
    {
        var content = Ui.Object("Content", Anchor.Left, new Vector2(1500, 300));
        Toggle first = new();
        Toggle second = new();
        var pages = new UIScrollSwipe
        {
            pagesRect = (RectTransform)content.transform, pages = [new(0, first), new(-500, second), new(-1000)]
        };
        stage.Add(Ui.OnScreen(
            "Screen",
            Ui.Object("Pages", Anchor.Centre, new Vector2(500, 300), default, pages,
                new Image(),
                content,
                Ui.Object("1", Anchor.Bottom, default, default, first),
                Ui.Object("2", Anchor.Bottom, default, default, second))));
        stage.Frames(5);
        Assert.True(first.IsOn);

        Touches.Script.Press(middle);
        stage.Frames();
        for (int i = 1; i <= steps; i++)
        {
            Touches.Script.Move(middle + new Vector2(step * i, 0));
            stage.Frames();
        }
        Touches.Script.Release();
        // Leaves time for the slide to end, as the position is then compared exactly.
        stage.Run(0.4);
        Assert.Equal((page, pages.pages[page].pagePosition), (pages.currentPage, pages.pagesRect.anchoredPosition.X));
        Assert.Equal(page == 1, second.IsOn);
    }

    [Fact]
    public void An_element_glides_to_its_place_in_a_row_and_leaves_no_gap_while_hidden()
    {
        var row = new HorizontalLayout { spacing = 10 };
        LayoutElement first = new();
        LayoutElement second = new();
        RectTransform Box(LayoutElement element) =>
            (RectTransform)Ui.Object("Place", Anchor.Left, new Vector2(100), default, element).transform;
        RectTransform a = Box(first);
        RectTransform b = Box(second);
        // This box is what the player sees. It ignores layouts and sits outside the row, so only
        // the follower moves it towards the place of the second element.
        RectTransform shown = (RectTransform)Ui.Object("Shown", Anchor.Left, new Vector2(100), default,
            new LayoutElement { ignoreLayout = true }).transform;
        var follow = new LayoutElementSmoothFollow { layout = row, layoutElement = second, smoothTarget = shown };
        stage.Add(Ui.OnScreen(
            "Screen",
            Ui.Object("Row", Anchor.Centre, new Vector2(500, 100), default, row, a.sceneObject, b.sceneObject),
            shown.sceneObject,
            Ui.Object("Follow", Anchor.Centre, default, default, follow)));
        stage.Frames();
        var before = shown.anchoredPosition;
        Assert.Equal(b.anchoredPosition, before);
        // Without the first element the second moves left by its width of 100 and the spacing of
        // 10, so the target lies 110 away. After three frames the box must have started but not
        // arrived.
        first.ignoreLayout = true;
        stage.Frames(3);
        Assert.InRange(shown.anchoredPosition.X, before.X - 109, before.X - 5);
        stage.Run(1);
        Assert.Equal(before.X - 110, shown.anchoredPosition.X, 0.5f);
        // Hiding the box takes its place out of the layout as well, which closes the gap.
        shown.sceneObject.SetActive(false);
        stage.Frames();
        Assert.True(second.ignoreLayout);
    }

    [Fact]
    public void The_cursor_jumps_to_a_finger_and_then_follows_it_smoothly()
    {
        var knob = (RectTransform)Ui.Object("Knob", Anchor.Centre, new Vector2(50)).transform;
        var cursor = new UICursor { cursor = knob, smooth = 0.1f };
        stage.Add(Ui.OnScreen("Screen", Ui.Object("Cursor", Anchor.Fill, default, default, cursor, knob.sceneObject)));
        stage.Frames();
        // The jump is tested from an invisible cursor: after the press it must stand at the finger
        // and not on the way there.
        cursor.canvas.alpha = 0;
        Touches.Script.Press(middle + new Vector2(60, 0));
        stage.Frames();
        float start = knob.LocalPosition.X;
        Assert.Equal(60 / Canvas.PixelsPerUnit, start, 0.1f);
        Touches.Script.Move(middle + new Vector2(160, 0));
        stage.Frames(2);
        // The finger moved 100 pixels, so a bound of 95 shows that the cursor still lags behind
        // after two frames.
        Assert.InRange(knob.LocalPosition.X, start + 5, start + 95 / Canvas.PixelsPerUnit);
        stage.Run(0.5);
        Assert.Equal(160 / Canvas.PixelsPerUnit, knob.LocalPosition.X, 0.5f);
        Assert.Equal(1, cursor.canvas.alpha);
        Touches.Script.Release();
        // After the release the cursor fades out completely within this time.
        stage.Run(0.6);
        Assert.Equal(0, cursor.canvas.alpha);
    }
}
