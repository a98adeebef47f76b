using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Interface.Tutorials;

/// <summary>A hint in words that pulses.</summary>
public sealed class TextTutor : Tutor
{
    const float SecondsToGrow = 0.6f;
    const float Grown = 1.1f;

    public required Label tutorialText;

    protected override RectTransform Cursor => tutorialText.Rect;

    /// <summary>Without a text it says what it said before.</summary>
    public void ShowTutorialText(string? text = null)
    {
        Appear();
        if (text is not null)
            tutorialText.text = text;
        Cursor.LocalScale = Vector3.One;
        Cursor.TweenScale(Grown, SecondsToGrow).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo).SetUnscaled();
    }

    public override void Hide() => FadeOut();
}
