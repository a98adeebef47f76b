using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Player.Pickups;

/// <summary>Makes a pickup that doesn't fit into the bag hop in its place and turn red.</summary>
public sealed class PickUpIgnoreAnimation(Component origin, Renderer? outline)
{
    const float HopSeconds = 0.5f;
    const float HopMetres = 1;

    Tween? hop;
    Routine? blush;

    public void Play()
    {
        if (hop is { IsActive: true })
            return;
        Dispose();
        if (outline != null)
            blush = origin.StartRoutine(Blush(outline));
        hop = origin.transform.TweenJump(origin.transform.Position, HopMetres, hops: 1, HopSeconds)
            .SetEase(Ease.InOutSine);
    }

    /// <summary>Ends the animation, because the pickup is gone or was taken in the middle of it.</summary>
    public void Dispose()
    {
        hop?.Kill();
        blush?.Stop();
        outline?.SetFloat(Renderer.Lerp, 0);
    }

    static IEnumerator<Wait> Blush(Renderer outline)
    {
        outline.SetColour(Renderer.LerpColour, new Colour(1, 0, 0));
        for (float progress = 0; progress <= 1; progress += GameTime.deltaTime / HopSeconds)
        {
            outline.SetFloat(Renderer.Lerp, 1 - progress);
            yield return Wait.Frame;
        }
        outline.SetFloat(Renderer.Lerp, 0);
    }
}
