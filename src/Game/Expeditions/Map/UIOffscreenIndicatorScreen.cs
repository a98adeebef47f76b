using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>Where the signs lie that point to what is out of view.</summary>
public sealed class UIOffscreenIndicatorScreen : Component
{
    const float SecondsToFade = 0.25f;

    /// <summary>They keep within it.</summary>
    public required RectTransform constraintRect;
    public required CanvasGroup canvasGroup;
    public required RectTransform indicatorParent;
    public required Template indicatorTemplate;

    public UIOffscreenIndicator CreateDefault() => indicatorTemplate.Spawn(indicatorParent).Get<UIOffscreenIndicator>()!;

    public void SetVisible(bool visible)
    {
        Tweening.KillOf(canvasGroup);
        canvasGroup.interactable = canvasGroup.blocksTouches = visible;
        canvasGroup.TweenAlpha(visible ? 1 : 0, SecondsToFade).SetEase(Ease.Linear).SetUnscaled();
    }
}
