using System.Collections.Generic;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Pickups;

/// <summary>A pickup that doesn't fit into the bag hops in its place and blushes.</summary>
public sealed class PickUpIgnoreAnimation(Component origin, Renderer? outline)
{
    const float Seconds = 0.5f;
    const float Height = 1;

    Tween? hop;
    Routine? blush;

    public void Play()
    {
        if (hop is { IsActive: true })
            return;
        Dispose();
        if (outline != null)
            blush = origin.StartRoutine(Blush(outline));
        hop = origin.transform.TweenJump(origin.transform.Position, Height, hops: 1, Seconds).SetEase(Ease.InOutSine);
    }

    /// <summary>Also when it is taken in the middle.</summary>
    public void Dispose()
    {
        hop?.Kill();
        blush?.Stop();
        outline?.SetFloat(Renderer.Lerp, 0);
    }

    static IEnumerator<Wait> Blush(Renderer outline)
    {
        outline.SetColour(Renderer.LerpColour, new Colour(1, 0, 0));
        for (float progress = 0; progress <= 1; progress += GameTime.deltaTime / Seconds)
        {
            outline.SetFloat(Renderer.Lerp, 1 - progress);
            yield return Wait.Frame;
        }
        outline.SetFloat(Renderer.Lerp, 0);
    }
}
