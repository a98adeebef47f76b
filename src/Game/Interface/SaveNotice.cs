using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Interface;

/// <summary>Shows a notice while the disk refuses to store the game, so that nobody plays on in vain.</summary>
public sealed class SaveNotice : Component
{
    const float FadeSeconds = 0.3f;

    public required CanvasGroup canvas;

    protected override void OnCreate() => canvas.alpha = 0;

    protected override void Update()
    {
        float largestStep = GameTime.unscaledDeltaTime / FadeSeconds;
        canvas.alpha += Math.Clamp((SafeFile.IsAnyRefused ? 1 : 0) - canvas.alpha, -largestStep, largestStep);
    }
}
