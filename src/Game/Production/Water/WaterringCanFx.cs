using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Water;

/// <summary>The spray of a watering can: it comes, pours for a while and goes by itself.</summary>
public sealed class WaterringCanFx : Component
{
    const float SecondsToGrow = 0.2f;

    /// <summary>In real seconds, from its creation and from its beginning.</summary>
    public float delayStart = 0.1f;
    public float delayEnd = 3.3f;

    protected override void OnCreate()
    {
        var full = transform.LocalScale;
        transform.LocalScale = Vector3.Zero;
        Tweening.CallAnyway(delayStart, () =>
        {
            transform.TweenScale(full, SecondsToGrow).OnComplete(() => GetInChildren<ParticleEffect>()?.Play());
            Tweening.CallAnyway(delayEnd, End, target: this);
        }, target: this);
    }

    void End()
    {
        Tweening.KillOf(transform);
        transform.TweenScale(Vector3.Zero, SecondsToGrow);
        GetInChildren<ParticleEffect>()?.Stop();
    }
}
