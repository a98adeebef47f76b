/*
 * Checks the lessons that move a hand over the screen: a tap, a figure of eight and swipes. The
 * constructor builds one set of parts (hand, text, waves and trail) under a holder, and Show
 * places it with a lesson in a hidden screen on the stage. A test starts the lesson, lets time
 * pass and reads the position, scale or tilt of the hand. The common test gets its lesson from
 * Make, the others build their own.
 */
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Spare.Interface.Tutorials;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class TutorTests : OnStage
{
    readonly RectTransform hand;
    readonly Image picture = new();
    readonly Image streak = new();
    readonly Label text = new();
    readonly CanvasGroup group = new();
    readonly CanvasGroup waves = new();
    readonly SwipeTrail trail;

    public TutorTests()
    {
        trail = new SwipeTrail { streak = streak, Enabled = false };
        var one = Ui.Object("Hand", Anchor.Centre, new(50), default, picture);
        hand = (RectTransform)one.transform;
        holder = Ui.Object("Holder", Anchor.Centre, new(100), default, group, one,
            Ui.Object("Waves", Anchor.Centre, new(50), default, waves),
            Ui.Object("Text", Anchor.Centre, new(50), default, text),
            Ui.Object("Trail", Anchor.Centre, new(10), default, trail, Ui.Object("Streak", Anchor.Centre, new(10), default, streak)));
    }

    readonly SceneObject holder;

    /// <summary>
    /// The screen starts inactive and the tests never switch it on themselves, so the method that
    /// starts a lesson must also show it.
    /// </summary>
    T Show<T>(T tutor) where T : UIElement
    {
        var screen = Ui.Object("Tutor", Anchor.Centre, new(100), default, tutor, holder);
        screen.SetActive(false);
        stage.Add(Ui.OnScreen("Interface", new UIManager(), screen));
        return tutor;
    }

    (UIElement, Action) Make(string kind)
    {
        var group = (RectTransform)holder.transform;
        switch (kind)
        {
            case "tap":
                var tap = new ClickHandTutor { groupRect = group, cursorClick = hand, clickWaves = waves };
                return (tap, () => tap.ClickAnimatation(default));
            case "eight":
                var eight = new InfinityTutor { infinityCursor = hand };
                return (eight, eight.InfinityCursor);
            case "swipe":
                var swipe = new SwipeTutor
                {
                    cursorSwipe = hand, cursorImage = picture, tutorTextSwipe = text, swipeLine = trail
                };
                return (swipe, () => swipe.SwipeOneDirection(right: true));
            default:
                var both = new SwipeTutor
                {
                    cursorSwipe = hand, cursorImage = picture, tutorTextSwipe = text, swipeLine = trail
                };
                return (both, () => both.SwipeAnimation(transparent: true));
        }
    }

    /// <summary>
    /// Joins position and scale in one value, so that a lesson that only scales the hand counts as
    /// moving, too. The factor makes a change of scale by 0.01 count as much as a step of 1.
    /// </summary>
    Vector3 Hand => hand.LocalPosition + 100 * hand.LocalScale;

    [Theory]
    [InlineData("tap"), InlineData("eight"), InlineData("swipe"), InlineData("both sides")]
    public void A_lesson_that_is_shown_again_while_it_fades_stays_and_stops_moving_once_hidden(string kind)
    {
        var (tutor, begin) = Make(kind);
        Show(tutor);
        begin();
        stage.Run(0.5);
        var before = Hand;
        stage.Run(0.3);
        Assert.NotEqual(before, Hand);
        tutor.Hide();
        // The lesson starts again while it still fades. After 6 s it must be there and opaque, so
        // the interrupted fade may not switch it off later.
        stage.Run(0.2);
        begin();
        stage.Run(6);
        Assert.Equal((true, 1), (tutor.sceneObject.IsActive, tutor.canvas.alpha));
        tutor.Hide();
        stage.Run(0.5);
        Assert.False(tutor.sceneObject.IsActive);
        stage.Run(1);
        before = Hand;
        // Once the screen is hidden the hand has to stand still; a movement that ran on would show
        // up as a difference here.
        stage.Run(0.3);
        Assert.Equal(before, Hand);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Positions of the hand at both ends of a stroke. They are still the same three strokes later.</summary>
    [Theory]
    [InlineData(true, -150, 150, 55), InlineData(false, 150, -150, 305)]
    public void A_swipe_lesson_moves_the_hand_to_one_side_and_tilts_it(bool right, float from, float to, float tilt)
    {
        text.text = "Wipe";
        var tutor = Show(
            new SwipeTutor { cursorSwipe = hand, cursorImage = picture, tutorTextSwipe = text, swipeLine = trail });
        tutor.SwipeOneDirection(right);
        for (int pass = 0; pass < 3; pass++)
        {
            // The hand may already have left its starting point a little, hence the wide tolerance
            // of 12. The far end, where it rests, is compared to within 0.1.
            Assert.Equal(from, hand.anchoredPosition.X, 12f);
            stage.Run(0.5);
            Assert.Equal((tilt, true), (MathF.Round(hand.EulerAngles.Z), streak.Rect.Size.X > 20));
            stage.Run(0.6);
            Assert.Equal(to, hand.anchoredPosition.X, 0.1f);
            // One pass takes 0.5 + 0.6 + 1.5 = 2.6 s, the time from stroke to stroke. A lesson
            // that drifted would miss the ends in later passes.
            stage.Run(1.5);
        }
        Assert.Equal("Wipe", text.text);
    }

    [Fact]
    public void A_figure_of_eight_is_drawn_at_an_even_speed_and_ends_where_it_begins()
    {
        var tutor = Show(new InfinityTutor { infinityCursor = hand });
        tutor.InfinityCursor();
        stage.Frames(2);
        var start = hand.anchoredPosition;
        var last = start;
        var steps = new List<float>();
        float width = 0;
        do
        {
            stage.Frames();
            steps.Add(Vector2.Distance(last, hand.anchoredPosition));
            last = hand.anchoredPosition;
            width = MathF.Max(width, MathF.Abs(last.X - start.X));
        } while (steps.Count < 30 || Vector2.Distance(last, start) > 5);
        Assert.InRange(width, 125, 150);
        // Steps of 3 per frame, give or take 0.5, mean an even speed even in the curves.
        Assert.All(steps, static step => Assert.InRange(step, 2.5f, 3.5f));
        tutor.Hide();
        stage.Run(0.5);
        // Hiding puts the hand at a fixed place, wherever the lesson was interrupted.
        Assert.Equal(new Vector2(52.2f, -56.5f), hand.anchoredPosition);
    }
}
