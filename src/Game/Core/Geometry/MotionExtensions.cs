using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Core.Geometry;

public static class MotionExtensions
{
    /// <summary>Moves an object to another one, and follows if that moves in the meantime.
    /// <paramref name="jumpHeight"/> is the height of its arc in metres; 0 is a straight line.</summary>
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

    /// <summary>Scales the object to <paramref name="toScale"/> and then to <paramref name="defaultScale"/>. Each takes
    /// half of the duration.</summary>
    public static Sequence Bounce(this Transform it, float toScale, float defaultScale, float duration, Ease inBounce,
        Ease outBounce) =>
        new Sequence(it)
            .Append(it.TweenScale(toScale, duration / 2).SetEase(inBounce))
            .Append(it.TweenScale(defaultScale, duration / 2).SetEase(outBounce));
}
