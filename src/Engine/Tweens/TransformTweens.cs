namespace Dunefall.Engine.Tweens;

/// <summary>Tweens that move, turn and scale an object.</summary>
public static class TransformTweens
{
    public static Tween TweenMove(this Transform it, Vector3 to, float duration, bool isRelative = false) =>
        Tweening.To(it, () => it.Position, v => it.Position = v, to, duration, isRelative);

    public static Tween TweenLocalMove(this Transform it, Vector3 to, float duration, bool isRelative = false) =>
        Tweening.To(it, () => it.LocalPosition, v => it.LocalPosition = v, to, duration, isRelative);

    public static Tween TweenScale(this Transform it, Vector3 to, float duration) =>
        Tweening.To(it, () => it.LocalScale, v => it.LocalScale = v, to, duration);

    public static Tween TweenScale(this Transform it, float to, float duration) =>
        it.TweenScale(new Vector3(to), duration);

    /// <summary>Turns the object to these angles by the shortest way.</summary>
    public static Tween TweenRotate(this Transform it, Vector3 toEuler, float duration) =>
        Tweening.To(it, () => it.Rotation, v => it.Rotation = v, Angles.FromEuler(toEuler), duration);

    /// <summary>Turns the object about the vertical axis until it faces the point.</summary>
    public static Tween TweenLookAt(this Transform it, Vector3 point, float duration)
    {
        var offset = point - it.Position;
        return it.TweenRotate(new Vector3(0, MathF.Atan2(offset.X, offset.Z) * Angles.ToDegrees, 0), duration);
    }

    public static Tween TweenLocalRotate(this Transform it, Vector3 toEuler, float duration) =>
        Tweening.To(it, () => it.LocalRotation, v => it.LocalRotation = v, Angles.FromEuler(toEuler), duration);

    /// <summary>Turns the object by this many degrees, including full turns.</summary>
    public static Tween TweenSpin(this Transform it, Vector3 degrees, float duration)
    {
        var home = it.LocalRotation;
        return Tweening.Virtual(0, 1, duration, t => it.LocalRotation = home * Angles.FromEuler(degrees * t), it)
            .OnStart(() => home = it.LocalRotation);
    }

    public static Tween TweenPunchScale(this Transform it, Vector3 punch, float duration, int vibrato = 10,
        float elasticity = 1) =>
        Tweening.Punch(it, () => it.LocalScale, v => it.LocalScale = v, punch, duration, vibrato, elasticity);

    public static Tween TweenShakePosition(this Transform it, Vector3 strength, float duration, int vibrato = 10,
        float randomness = 90) =>
        Tweening.Shake(it, () => it.LocalPosition, v => it.LocalPosition = v, strength, duration, vibrato, randomness);

    /// <summary>Moves the object to a point in one or more hops. The point is read again
    /// in every frame, so it may move.</summary>
    public static Tween TweenJump(this Transform it, Func<Vector3> to, float height, int hops, float duration)
    {
        var from = it.Position;
        return Tweening.Virtual(0, 1, duration, t =>
        {
            float hop = t * hops % 1;
            if (t >= 1)
                hop = 1;
            it.Position = Vector3.Lerp(from, to(), t) + new Vector3(0, 4 * height * hop * (1 - hop), 0);
        }, it).SetEase(Ease.Linear).OnStart(() => from = it.Position);
    }

    public static Tween TweenJump(this Transform it, Vector3 to, float height, int hops, float duration) =>
        it.TweenJump(() => to, height, hops, duration);
}
