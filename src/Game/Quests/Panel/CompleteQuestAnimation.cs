using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Quests.Panel;

/// <summary>Celebrates a finished step: the panel jumps, its badge spins like a coin and a check mark
/// appears.</summary>
public sealed class CompleteQuestAnimation
{
    const float SecondsToMark = 0.15f;
    const float SecondsToBounce = 0.35f;
    const float SecondsToSpin = 0.5f;
    const float JumpScale = 1.15f;
    const float HiddenPixels = -500;

    public required RectTransform parent;
    public required RectTransform badge;
    public required Image completeImage;

    public void Play()
    {
        Tweening.KillOf(completeImage);
        completeImage.TweenAlpha(1, SecondsToMark);
        parent.Bounce(JumpScale, 1, SecondsToBounce, Ease.OutSine, Ease.InSine);
        badge.TweenSpin(new Vector3(0, 360, 0), SecondsToSpin);
    }

    /// <summary>Moves the panel off the left side of the screen.</summary>
    public void SlideOut(float seconds) =>
        parent.TweenAnchoredPosition(new Vector2(HiddenPixels, 0), seconds).SetEase(Ease.InQuad);

    /// <summary>Puts the panel back into its place, with or without the check mark.</summary>
    public void Stop(bool isMarked = false)
    {
        Tweening.KillOf(completeImage);
        Tweening.KillOf(parent);
        completeImage.colour = completeImage.colour.WithAlpha(isMarked ? 1 : 0);
        parent.anchoredPosition = Vector2.Zero;
        parent.LocalScale = Vector3.One;
    }
}
