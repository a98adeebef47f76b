using System;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Interface;

/// <summary>Is seen as long as the disk refuses what the game wants to keep, so that nobody plays on in vain.</summary>
public sealed class SaveNotice : Component
{
    const float SecondsToFade = 0.3f;

    public required CanvasGroup canvas;

    protected override void OnCreate() => canvas.alpha = 0;

    protected override void Update()
    {
        float most = GameTime.unscaledDeltaTime / SecondsToFade;
        canvas.alpha += Math.Clamp((SafeFile.IsAnyRefused ? 1 : 0) - canvas.alpha, -most, most);
    }
}
