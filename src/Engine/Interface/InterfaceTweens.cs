using Dunefall.Engine.Tweens;

namespace Dunefall.Engine.Interface;

/// <summary>Tweens for interface elements.</summary>
public static class InterfaceTweens
{
    public static Tween TweenAnchoredPosition(this RectTransform it, Vector2 to, float duration) =>
        Tweening.To(it, () => it.anchoredPosition, v => it.anchoredPosition = v, to, duration);

    public static Tween TweenAlpha(this CanvasGroup it, float to, float duration) =>
        Tweening.To(it, () => it.alpha, v => it.alpha = v, to, duration);

    public static Tween TweenAlpha(this Graphic it, float to, float duration) =>
        Tweening.To(it, () => it.colour.A, v => it.colour = it.colour.WithAlpha(v), to, duration);

    public static Tween TweenColour(this Graphic it, Colour to, float duration) =>
        Tweening.To(it, () => it.colour, v => it.colour = v, to, duration);

    public static Tween TweenFill(this Image it, float to, float duration) =>
        Tweening.To(it, () => it.fillAmount, v => it.fillAmount = v, to, duration);
}
