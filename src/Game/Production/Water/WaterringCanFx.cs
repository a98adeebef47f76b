using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Water;

/// <summary>The water that comes out of a watering can. It appears, flows for a while and disappears by
/// itself.</summary>
public sealed class WaterringCanFx : Component
{
    const float SecondsToGrow = 0.2f;

    /// <summary>Seconds after which the water appears.</summary>
    public float delayStart = 0.1f;

    /// <summary>Seconds for which the water flows.</summary>
    public float delayEnd = 3.3f;

    protected override void OnCreate()
    {
        var full = transform.LocalScale;
        transform.LocalScale = Vector3.Zero;
        Tweening.CallAfter(delayStart, () =>
        {
            transform.TweenScale(full, SecondsToGrow).OnComplete(() => GetInChildren<ParticleEffect>()?.Play());
            Tweening.CallAfter(delayEnd, End, target: this);
        }, target: this);
    }

    void End()
    {
        Tweening.KillOf(transform);
        transform.TweenScale(Vector3.Zero, SecondsToGrow);
        GetInChildren<ParticleEffect>()?.Stop();
    }
}
