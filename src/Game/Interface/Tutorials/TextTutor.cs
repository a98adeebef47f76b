using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>Shows a hint as a pulsing text.</summary>
public sealed class TextTutor : Tutor
{
    const float GrowSeconds = 0.6f;
    const float GrownScale = 1.1f;

    public required Label tutorialText;

    protected override RectTransform Cursor => tutorialText.Rect;

    /// <summary>Shows the hint. Null keeps the last text.</summary>
    public void ShowTutorialText(string? text = null)
    {
        Appear();
        if (text is not null)
            tutorialText.text = text;
        Cursor.LocalScale = Vector3.One;
        Cursor.TweenScale(GrownScale, GrowSeconds).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo).SetUnscaled();
    }

    public override void Hide() => FadeOut();
}
