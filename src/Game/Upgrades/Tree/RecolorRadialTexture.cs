using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Land that turns green round the tree.</summary>
public sealed class RecolorRadialTexture : Component
{
    /// <summary>The first blades are that much further out.</summary>
    const float Ahead = 1.3f;

    Tween? lerpTween1;
    Tween? lerpTween2;
    RecolorRadianTextureConfig recolorConfig = new();
    float radius;

    public required GreenRing ring;

    public void SetConfig(RecolorRadianTextureConfig config) => recolorConfig = config;

    public void SetStartPosition(Transform target) => ring.transform.Position = target.Position;

    /// <summary>By so many metres more.</summary>
    public void Recolor(float addRadius, bool instant)
    {
        radius += addRadius;
        lerpTween1?.Kill();
        lerpTween2?.Kill();
        if (instant)
        {
            (ring.innerRadius, ring.outerRadius) = (radius, radius * Ahead);
            return;
        }
        lerpTween1 = Tweening.To(this, () => ring.outerRadius, r => ring.outerRadius = r, radius * Ahead,
            Time(addRadius, recolorConfig.speedLerp))
            .SetEase(recolorConfig.easeLerp);
        lerpTween2 = Tweening.To(this, () => ring.innerRadius, r => ring.innerRadius = r, radius,
            Time(addRadius, recolorConfig.speedLerp2))
            .SetEase(recolorConfig.easeLerp2).SetDelay(recolorConfig.delayLerp2);
    }

    float Time(float way, float speed) => recolorConfig.isSetBaseSpeed ? MathF.Abs(way) / speed : speed;
}
