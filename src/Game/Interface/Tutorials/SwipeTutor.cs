using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>A hand that wipes to the sides.</summary>
public sealed class SwipeTutor : Tutor
{
    const float SecondsToAppear = 0.5f;
    const float SecondsToWipe = 1;
    const float SecondsToTurn = 0.35f;
    const float SecondsToVanish = 0.3f;
    const float Reach = 200;
    const float Slide = -280;
    const float Stroke = 300;
    const float Height = 18;
    const float Leaning = 55;
    const float Upright = 10;

    /// <summary>The parent fades in and out with a group of its own.</summary>
    public required RectTransform cursorSwipe;
    public required Image cursorImage;
    public required Label tutorTextSwipe;
    public required SwipeTrail swipeLine;

    protected override RectTransform Cursor => cursorSwipe;

    RectTransform Trail => (RectTransform)swipeLine.transform;

    /// <summary>To the left and to the right, each time from the middle; or plainly back and forth.</summary>
    public void SwipeAnimation(bool transparent)
    {
        Begin();
        if (!transparent)
        {
            Wipe(cursorSwipe, Slide, SecondsToWipe).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo);
            return;
        }
        new Sequence(cursorSwipe)
            .Insert(0,
                cursorSwipe.TweenAnchoredPosition(cursorSwipe.anchoredPosition with { X = -Reach }, SecondsToWipe)
                .SetEase(Ease.OutSine))
            .Insert(0, Turn(-Leaning))
            .Insert(1, Straighten())
            .Insert(1, Vanish().OnComplete(() =>
            {
                ToMiddle();
                Return().SetDelay(0.4f);
            }))
            .Insert(2.2f,
                cursorSwipe.TweenAnchoredPosition(cursorSwipe.anchoredPosition with { X = Reach }, SecondsToWipe)
                .SetEase(Ease.OutSine))
            .Insert(2.2f, Turn(Leaning))
            .Insert(3.2f, Straighten())
            .Insert(3.2f, Vanish().OnComplete(ToMiddle))
            .Insert(3.9f, Return())
            .SetLoops(-1);
    }

    /// <summary>Again and again the same way, leaving a streak. Without a text it says what it said before.</summary>
    public void SwipeOneDirection(bool right, string text = "")
    {
        Begin();
        float side = right ? 1 : -1;
        float start = -side * Stroke / 2;
        cursorSwipe.anchoredPosition = new Vector2(start, Height);
        cursorSwipe.LocalEulerAngles = new Vector3(0, 0, Upright);
        cursorImage.colour = Colour.White;
        if (text != "")
            tutorTextSwipe.text = text;
        Trail.anchoredPosition = Trail.anchoredPosition with { X = start };
        new Sequence(cursorSwipe)
            .InsertCallback(0, () => Draw(true))
            .Insert(0, Wipe(cursorSwipe, side * Stroke, SecondsToWipe).SetEase(Ease.OutSine))
            .Insert(0, Wipe(Trail, side * Stroke, SecondsToWipe).SetEase(Ease.OutSine))
            .Insert(0, Turn(side * Leaning))
            .Insert(1, Straighten())
            .Insert(1, Vanish())
            .InsertCallback(1.1f, () => swipeLine.emitting = false)
            .InsertCallback(1.4f, () =>
            {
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
        Tweening.KillOf(group);
        group.alpha = 0;
        group.TweenAlpha(1, SecondsToAppear);
    }

    void Draw(bool isDrawn) => swipeLine.Enabled = swipeLine.emitting = isDrawn;

    void ToMiddle() => cursorSwipe.anchoredPosition = cursorSwipe.anchoredPosition with { X = 0 };

    Tween Turn(float degrees) =>
        cursorSwipe.TweenRotate(new Vector3(0, 0, degrees), SecondsToTurn).SetEase(Ease.OutSine);
    Tween Straighten() => cursorSwipe.TweenRotate(new Vector3(0, 0, Upright), SecondsToVanish).SetEase(Ease.OutBack);
    Tween Vanish() => cursorImage.TweenAlpha(0, SecondsToVanish);
    Tween Return() => cursorImage.TweenAlpha(1, SecondsToVanish);

    static Tween Wipe(RectTransform what, float way, float seconds) =>
        what.TweenAnchoredPosition(what.anchoredPosition + new Vector2(way, 0), seconds);
}
