using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Content.Interface;

/// <summary>Steps aside while the camera is away from the hero, so that nothing lies over what is shown; or stands in
/// for what has stepped aside.</summary>
sealed class ClearView(CanvasGroup group, bool standsIn = false) : Component
{
    const float SecondsToFade = 0.25f;

    protected override void Update()
    {
        float step = GameTime.unscaledDeltaTime / SecondsToFade;
        group.alpha = Math.Clamp(group.alpha + (CameraHandler.IsAway == standsIn ? step : -step), 0, 1);
    }
}
