using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Shows a hand that taps a spot on the screen.</summary>
public sealed class ClickHandTutor : Tutor
{
    const float PressSeconds = 0.6f;
    const float LiftedScale = 1.3f;
    const float WidestWaveScale = 1.8f;

    /// <summary>Holds the hand and the wave under its finger, and is moved to the spot.</summary>
    public required RectTransform groupRect;
    public required RectTransform cursorClick;

    /// <summary>The ring that spreads from the finger at each tap.</summary>
    public required CanvasGroup clickWaves;

    protected override RectTransform Cursor => cursorClick;

    /// <summary>Lets the hand tap a spot, given as an anchored position of <see cref="groupRect"/>.</summary>
    public void ClickAnimatation(Vector2 targetPos)
    {
        Appear();
        groupRect.anchoredPosition = targetPos;
        cursorClick.LocalScale = new Vector3(LiftedScale);
        new Sequence(cursorClick)
            .Append(cursorClick.TweenScale(1, PressSeconds).SetEase(Ease.InOutSine))
            .AppendCallback(Lift)
            .AppendInterval(PressSeconds)
            .SetLoops(-1)
            .SetUnscaled();
    }

    public override void Hide() => FadeOut();

    void Lift()
    {
        clickWaves.alpha = 0;
        clickWaves.TweenAlpha(1, PressSeconds / 2).SetEase(Ease.OutCubic).SetLoops(2, LoopMode.Yoyo).SetUnscaled();
        clickWaves.transform.LocalScale = Vector3.One;
        clickWaves.transform.TweenScale(WidestWaveScale, PressSeconds).SetEase(Ease.OutCubic).SetUnscaled();
        cursorClick.TweenScale(LiftedScale, PressSeconds).SetEase(Ease.InOutSine).SetUnscaled();
    }
}
