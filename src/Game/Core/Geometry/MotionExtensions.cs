using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Geometry;

public static class MotionExtensions
{
    /// <summary>Flies to another object and ends on it even when that moves on; with a height, in an arc.</summary>
    public static Tween MoveToTransform(this Transform it, Transform target, Vector3 offset, float duration,
        float jumpHeight)
    {
        var start = it.Position;
        return Tweening.Virtual(0, 1, duration, progress =>
        {
            float t = Math.Clamp(progress, 0, 1);
            it.Position = Vector3.Lerp(start, target.Position + offset, t)
                + new Vector3(0, MathF.Sin(t * MathF.PI) * jumpHeight, 0);
        }, it).OnStart(() => start = it.Position);
    }

    /// <summary>To one size and back to another, half of the time each.</summary>
    public static Sequence Bounce(this Transform it, float toScale, float defaultScale, float duration, Ease inBounce,
        Ease outBounce) =>
        new Sequence(it)
            .Append(it.TweenScale(toScale, duration / 2).SetEase(inBounce))
            .Append(it.TweenScale(defaultScale, duration / 2).SetEase(outBounce));
}
