using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Interface.Screens;

/// <summary>A window isn't seen while another one lies over it: nobody takes its title or its cross for that
/// one's.</summary>
sealed class StepsBack(CanvasGroup card) : Component
{
    const float SecondsToFade = 0.15f;

    KeyFocus? keys;

    protected override void OnStart() => keys = GetInParents<KeyFocus>();

    protected override void Update()
    {
        float step = GameTime.unscaledDeltaTime / SecondsToFade;
        card.alpha = Math.Clamp(card.alpha + (keys is { IsCovered: true } ? -step : step), 0, 1);
    }
}
