/*
 * Moves a hand in endless loops, either to both sides or to one side with a streak behind it. Both
 * swipe methods start with Begin, which shows the lesson and fades it in, and then build their
 * motion from the small tween helpers at the end of the class. SwipeTrail draws the streak from
 * the place of its own object, so SwipeOneDirection moves that object in step with the hand.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface.Tutorials;

namespace Dunefall.Game.Spare.Interface.Tutorials;

/// <summary>Shows a hand that swipes to the sides. Distances are in canvas units.</summary>
public sealed class SwipeTutor : Tutor
{
    const float AppearSeconds = 0.5f;
    const float SwipeSeconds = 1;
    const float TurnSeconds = 0.35f;
    const float VanishSeconds = 0.3f;
    /// <summary>
    /// Reach is a position, to the left or right of the middle, while Slide and Stroke are
    /// distances from where the hand starts.
    /// </summary>
    const float Reach = 200;
    const float Slide = -280;
    const float Stroke = 300;
    const float Height = 18;
    const float LeaningDegrees = 55;
    const float UprightDegrees = 10;

    /// <summary>The moving hand. Its parent has a <see cref="CanvasGroup"/> that fades the whole lesson in and
    /// out.</summary>
    public required RectTransform cursorSwipe;
    public required Image cursorImage;
    public required Label tutorTextSwipe;
    public required SwipeTrail swipeLine;

    protected override RectTransform Cursor => cursorSwipe;

    RectTransform Trail => (RectTransform)swipeLine.transform;

    /// <summary>Swipes to the left and to the right. If <paramref name="transparent"/> is set, the hand vanishes after
    /// each swipe and starts again in the middle.</summary>
    public void SwipeAnimation(bool transparent)
    {
        Begin();
        if (!transparent)
        {
            // The hand goes 280 units to the left of its current place in one second and comes
            // back the same way.
            Swipe(cursorSwipe, Slide, SwipeSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo);
            return;
        }
        // One round lasts 4.2 seconds: left from 0 to 1, faded out by 1.3, right from 2.2 to 3.2,
        // faded out by 3.5 and visible again from 3.9 to 4.2.
        new Sequence(cursorSwipe)
            .Insert(0,
                cursorSwipe.TweenAnchoredPosition(cursorSwipe.anchoredPosition with { X = -Reach }, SwipeSeconds)
                .SetEase(Ease.OutSine))
            .Insert(0, Turn(-LeaningDegrees))
            .Insert(1, Straighten())
            .Insert(1, Vanish().OnComplete(() =>
            {
                // The hand jumps back only when it has faded out, so the jump isn't seen. With the
                // delay it fades in from 1.7 to 2, before the swipe to the right begins at 2.2.
                ToMiddle();
                Return().SetDelay(0.4f);
            }))
            .Insert(2.2f,
                cursorSwipe.TweenAnchoredPosition(cursorSwipe.anchoredPosition with { X = Reach }, SwipeSeconds)
                .SetEase(Ease.OutSine))
            .Insert(2.2f, Turn(LeaningDegrees))
            .Insert(3.2f, Straighten())
            .Insert(3.2f, Vanish().OnComplete(ToMiddle))
            .Insert(3.9f, Return())
            .SetLoops(-1);
    }

    /// <summary>Swipes to one side again and again and leaves a streak. An empty text keeps the last one.</summary>
    public void SwipeOneDirection(bool right, string text = "")
    {
        Begin();
        float side = right ? 1 : -1;
        // Half a stroke before the middle, so the swipe is centred: to the right it runs from -150
        // to 150, to the left from 150 to -150.
        float start = -side * Stroke / 2;
        cursorSwipe.anchoredPosition = new Vector2(start, Height);
        cursorSwipe.LocalEulerAngles = new Vector3(0, 0, UprightDegrees);
        cursorImage.colour = Colour.White;
        if (text != "")
            tutorTextSwipe.text = text;
        // The hand and the trail must be at their start before the sequence is built, because
        // Swipe works out its target from the place it finds.
        Trail.anchoredPosition = Trail.anchoredPosition with { X = start };
        // One round lasts 2.6 seconds. The hand has faded out at 1.3, the streak stops following
        // at 1.1 and shrinks until 1.4, and the hand is back at 2.3, followed by a pause of 0.3.
        new Sequence(cursorSwipe)
            .InsertCallback(0, () => Draw(true))
            .Insert(0, Swipe(cursorSwipe, side * Stroke, SwipeSeconds).SetEase(Ease.OutSine))
            .Insert(0, Swipe(Trail, side * Stroke, SwipeSeconds).SetEase(Ease.OutSine))
            .Insert(0, Turn(side * LeaningDegrees))
            .Insert(1, Straighten())
            .Insert(1, Vanish())
            .InsertCallback(1.1f, () => swipeLine.emitting = false)
            .InsertCallback(1.4f, () =>
            {
                // The streak is switched off before its object jumps back. When the next round
                // enables it, it starts as a dot at the new place instead of stretching across the
                // jump.
                Draw(false);
                cursorSwipe.anchoredPosition -= new Vector2(side * Stroke, 0);
                Trail.anchoredPosition -= new Vector2(side * Stroke, 0);
            })
            .Insert(2, Return())
            .AppendInterval(0.3f)
            .SetLoops(-1);
    }

    public override void Hide() => FadeOut();

    void Begin()
    {
        Appear();
        var group = cursorSwipe.Parent!.Get<CanvasGroup>()!;
        group.sceneObject.SetActive(true);
        // A fade that still runs from an earlier call would compete with the new one for the same
        // alpha.
        Tweening.KillOf(group);
        group.alpha = 0;
        group.TweenAlpha(1, AppearSeconds);
    }

    /// <summary>
    /// Both flags change together here. Clearing only emitting, as the sequence does at 1.1, leaves
    /// the streak visible while it gets shorter.
    /// </summary>
    void Draw(bool isDrawn) => swipeLine.Enabled = swipeLine.emitting = isDrawn;

    void ToMiddle() => cursorSwipe.anchoredPosition = cursorSwipe.anchoredPosition with { X = 0 };

    Tween Turn(float degrees) =>
        cursorSwipe.TweenRotate(new Vector3(0, 0, degrees), TurnSeconds).SetEase(Ease.OutSine);
    Tween Straighten() =>
        cursorSwipe.TweenRotate(new Vector3(0, 0, UprightDegrees), VanishSeconds).SetEase(Ease.OutBack);
    Tween Vanish() => cursorImage.TweenAlpha(0, VanishSeconds);
    Tween Return() => cursorImage.TweenAlpha(1, VanishSeconds);

    /// <summary>
    /// The target is fixed when the tween is made, not when it starts to play.
    /// </summary>
    static Tween Swipe(RectTransform what, float distance, float seconds) =>
        what.TweenAnchoredPosition(what.anchoredPosition + new Vector2(distance, 0), seconds);
}
