using System;
using System.Numerics;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Tweens;

/// <summary>Makes tweens of any value. The target is whom they belong to: they end with it and are killed by its
/// name.</summary>
public static class Tweening
{
    public static Tween To(object? target, Func<float> get, Action<float> set, float to, float duration) =>
        new ValueTween<float>(target, duration, get, set, to, static (a, b, t) => a + (b - a) * t,
            static (a, b) => a + b);

    public static Tween To(object? target, Func<Vector2> get, Action<Vector2> set, Vector2 to, float duration) =>
        new ValueTween<Vector2>(target, duration, get, set, to, static (a, b, t) => a + (b - a) * t,
            static (a, b) => a + b);

    public static Tween To(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 to, float duration,
        bool isRelative = false) =>
        new ValueTween<Vector3>(target, duration, get, set, to, static (a, b, t) => a + (b - a) * t,
            static (a, b) => a + b, isRelative);

    public static Tween To(object? target, Func<Quaternion> get, Action<Quaternion> set, Quaternion to,
        float duration) =>
        new ValueTween<Quaternion>(target, duration, get, set, to, Quaternion.Slerp);

    public static Tween To(object? target, Func<Colour> get, Action<Colour> set, Colour to, float duration) =>
        new ValueTween<Colour>(target, duration, get, set, to, Colour.Lerp);

    /// <summary>A value that belongs to nobody, from one number to another.</summary>
    public static Tween Virtual(float from, float to, float duration, Action<float> set, object? target = null) =>
        new ValueTween<float>(target, duration, () => from, set, to, static (a, b, t) => a + (b - a) * t);

    public static Tween Punch(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 punch, float duration,
        int vibrato = 10, float elasticity = 1) =>
        new WaveTween(target, duration, get, set, WaveTween.Punch(punch, duration, vibrato, elasticity))
            .SetEase(Ease.Linear);

    public static Tween Shake(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 strength, float duration,
        int vibrato = 10, float randomness = 90, bool fadesOut = true) =>
        new WaveTween(target, duration, get, set, WaveTween.Shake(strength, duration, vibrato, randomness, fadesOut))
            .SetEase(Ease.Linear);

    /// <summary>Calls even if whoever asked for it is gone by then, and during a pause too: it counts real seconds
    /// unless told otherwise. Only the end of its target, if it has one, ends it.</summary>
    public static Tween CallAnyway(float delay, System.Action call, bool isUnscaled = true, object? target = null) =>
        new Sequence(target).AppendInterval(delay).AppendCallback(call).SetUnscaled(isUnscaled);

    /// <summary>Kills all tweens of that target; without completing them.</summary>
    public static int KillOf(object target) => TweenRunner.Kill(target);

    public static int KillAll() => TweenRunner.Kill(null);
}
