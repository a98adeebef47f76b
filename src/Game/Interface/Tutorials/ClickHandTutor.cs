using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>A hand that taps a spot of the screen.</summary>
public sealed class ClickHandTutor : Tutor
{
    const float SecondsToPress = 0.6f;
    const float Lifted = 1.3f;
    const float WidestWave = 1.8f;

    /// <summary>Holds the hand and its wave, and is put on the spot.</summary>
    public required RectTransform groupRect;
    public required RectTransform cursorClick;

    /// <summary>The ring under the finger.</summary>
    public required CanvasGroup clickWaves;

    protected override RectTransform Cursor => cursorClick;

    /// <summary>The spot counts from the anchors of <see cref="groupRect"/>.</summary>
    public void ClickAnimatation(Vector2 targetPos)
    {
        Appear();
        groupRect.anchoredPosition = targetPos;
        cursorClick.LocalScale = new Vector3(Lifted);
        new Sequence(cursorClick)
            .Append(cursorClick.TweenScale(1, SecondsToPress).SetEase(Ease.InOutSine))
            .AppendCallback(Lift)
            .AppendInterval(SecondsToPress)
            .SetLoops(-1)
            .SetUnscaled();
    }

    public override void Hide() => FadeOut();

    void Lift()
    {
        clickWaves.alpha = 0;
        clickWaves.TweenAlpha(1, SecondsToPress / 2).SetEase(Ease.OutCubic).SetLoops(2, LoopMode.Yoyo).SetUnscaled();
        clickWaves.transform.LocalScale = Vector3.One;
        clickWaves.transform.TweenScale(WidestWave, SecondsToPress).SetEase(Ease.OutCubic).SetUnscaled();
        cursorClick.TweenScale(Lifted, SecondsToPress).SetEase(Ease.InOutSine).SetUnscaled();
    }
}
