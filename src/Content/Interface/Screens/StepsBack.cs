using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Hides a window's card while another window lies over it, so that nobody takes its title or close button for
/// the other one's.</summary>
sealed class StepsBack(CanvasGroup card) : Component
{
    const float FadeSeconds = 0.15f;

    KeyFocus? keys;

    protected override void OnStart() => keys = GetInParents<KeyFocus>();

    protected override void Update()
    {
        float step = GameTime.unscaledDeltaTime / FadeSeconds;
        card.alpha = Math.Clamp(card.alpha + (keys is { IsCovered: true } ? -step : step), 0, 1);
    }
}
