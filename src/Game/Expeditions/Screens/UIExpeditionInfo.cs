using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Expeditions.Screens;

/// <summary>A window that explains journeys. Its parts appear one after another, and the button to continue comes
/// last.</summary>
public sealed class UIExpeditionInfo : UIElement
{
    const float SecondsToFade = 0.15f;
    const float SecondsToGrow = 0.2f;
    const float SecondsToGrowLast = 0.25f;
    const float SecondsBetweenParts = 0.15f;
    const float SecondsToRead = 3.1f;

    Tween? closing;

    /// <summary>Parts that appear one after another.</summary>
    public required List<SceneObject> items2;

    /// <summary>Parts that appear together at the end.</summary>
    public required List<SceneObject> items3;

    public override void Show()
    {
        closing?.Kill();
        AudioManager.Instance?.SetSfxLowpassFilter();
        UISounds.Instance?.PlayExpeditionScreenInfoSound();
        sceneObject.SetActive(true);
        canvas.alpha = 0;
        canvas.interactable = true;
        canvas.TweenAlpha(1, SecondsToFade).SetUnscaled();
        for (int i = 0; i < items2.Count; i++)
            Grow(items2[i], SecondsToGrow, (i + 1) * SecondsBetweenParts);
        foreach (var item in items3)
            Grow(item, SecondsToGrowLast, SecondsToRead);
    }

    public override void Hide()
    {
        Tweening.KillOf(canvas);
        canvas.interactable = false;
        closing = canvas.TweenAlpha(0, SecondsToFade).SetUnscaled().OnComplete(() =>
        {
            sceneObject.SetActive(false);
            AudioManager.Instance?.SetDefaultSfxLowpassFilter();
            UISounds.Instance?.PlayCloseSound();
        });
    }

    static void Grow(SceneObject item, float seconds, float delay)
    {
        Tweening.KillOf(item.transform);
        item.transform.LocalScale = default;
        item.transform.TweenScale(1, seconds).SetEase(Ease.OutBack).SetDelay(delay).SetUnscaled();
    }
}
