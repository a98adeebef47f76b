using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.Interface;

/// <summary>Steps aside while the camera is away from the hero, so that nothing lies over what is shown; or stands in for what has stepped
/// aside.</summary>
sealed class ClearView(CanvasGroup group, bool standsIn = false) : Component
{
    const float SecondsToFade = 0.25f;

    static bool IsAway => CameraStaticService.IsBusy || !CameraHandler.GetInstance().mainCameraFollower.Enabled;

    protected override void Update()
    {
        float step = GameTime.unscaledDeltaTime / SecondsToFade;
        group.alpha = Math.Clamp(group.alpha + (IsAway == standsIn ? step : -step), 0, 1);
    }
}
