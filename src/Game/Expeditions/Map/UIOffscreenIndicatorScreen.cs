using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Expeditions.Map;

/// Where the signs lie that point to what is out of view.
public sealed class UIOffscreenIndicatorScreen : Component
{
    const float SecondsToFade = 0.25f;

    /// They keep within it.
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
