using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Upgrades.Tree;

/// <summary>Turns the land around the Tree of Life green.</summary>
public sealed class RecolorRadialTexture : Component
{
    /// <summary>Radius of the first blades of grass, compared with the radius of the full green.</summary>
    const float OuterEdge = 1.3f;

    Tween? lerpTween1;
    Tween? lerpTween2;
    RecolorRadianTextureConfig recolorConfig = new();
    float radius;

    public required GreenRing ring;

    public void SetConfig(RecolorRadianTextureConfig config) => recolorConfig = config;

    public void SetStartPosition(Transform target) => ring.transform.Position = target.Position;

    /// <summary>Widens the green land by <paramref name="addRadius"/> metres.</summary>
    public void Recolor(float addRadius, bool instant)
    {
        radius += addRadius;
        lerpTween1?.Kill();
        lerpTween2?.Kill();
        if (instant)
        {
            (ring.innerRadius, ring.outerRadius) = (radius, radius * OuterEdge);
            return;
        }
        lerpTween1 = Tweening.To(this, () => ring.outerRadius, r => ring.outerRadius = r, radius * OuterEdge,
            Time(addRadius, recolorConfig.speedLerp))
            .SetEase(recolorConfig.easeLerp);
        lerpTween2 = Tweening.To(this, () => ring.innerRadius, r => ring.innerRadius = r, radius,
            Time(addRadius, recolorConfig.speedLerp2))
            .SetEase(recolorConfig.easeLerp2).SetDelay(recolorConfig.delayLerp2);
    }

    float Time(float distance, float speed) => recolorConfig.isSetBaseSpeed ? MathF.Abs(distance) / speed : speed;
}
