using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Interface;

/// <summary>Base class of screens, panels and windows. Appears with a fade or a pop and fades out, also while the game
/// is paused. A subclass that does more overrides <see cref="Show"/> and <see cref="Hide"/> and calls the
/// base.</summary>
public abstract class UIElement : Component
{
    const float FadeSeconds = 0.3f;

    public enum ShowAnimation
    {
        Fade = 0,
        OutBack = 1,
    }

    Tween? hideTween;

    public ShowAnimation showAnimation;

    /// <summary>The group that fades and pops: the element's own unless the scene sets another.</summary>
    public CanvasGroup canvas
    {
        get => field ??= sceneObject.EnsureComponent<CanvasGroup>();
        set;
    }

    /// <summary>Called when the element has faded out.</summary>
    public Action? onScreenClose;

    /// <summary>True while the element is shown and not fading out.</summary>
    public bool IsShowed => sceneObject.ActiveSelf && hideTween is null;

    /// <summary>Seconds until an element that fades in can be seen clearly.</summary>
    protected virtual float SecondsToAppear => FadeSeconds;

    public virtual void Show()
    {
        if (IsShowed)
            return;
        sceneObject.SetActive(true);
        canvas.interactable = true;
        if (showAnimation == ShowAnimation.Fade)
        {
            canvas.alpha = 0;
            Fade(1, SecondsToAppear);
        }
        else
        {
            canvas.alpha = 1;
            canvas.transform.LocalScale = default;
            canvas.transform.TweenScale(1, FadeSeconds).SetEase(Ease.OutBack).SetUnscaled();
        }
        hideTween?.Kill();
        hideTween = null;
    }

    public virtual void Hide()
    {
        if (!IsShowed)
            return;
        canvas.interactable = false;
        hideTween = Fade(0, FadeSeconds).OnComplete(() =>
        {
            onScreenClose?.Invoke();
            sceneObject.SetActive(false);
            hideTween = null;
        });
    }

    /// <summary>Lets a panel inside this element pop in or shrink away.</summary>
    public Tween PlayBounceAnimation(bool isShow, RectTransform target)
    {
        Tweening.KillOf(target);
        target.LocalScale = new(isShow ? 0 : 1);
        return isShow
            ? target.TweenScale(1, 0.35f).SetEase(Ease.OutBack, overshoot: 2).SetUnscaled()
            : target.TweenScale(0, 0.15f).SetEase(Ease.Linear).SetUnscaled();
    }

    Tween Fade(float alpha, float seconds) => canvas.TweenAlpha(alpha, seconds).SetUnscaled();
}
