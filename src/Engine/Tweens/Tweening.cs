namespace Dunefall.Engine.Tweens;

/// <summary>Makes tweens of any value. A tween belongs to its target: it ends when the target is destroyed, and
/// <see cref="KillOf"/> kills all tweens of one target.</summary>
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

    /// <summary>Counts from one number to another and passes each value to <c>set</c>.</summary>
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

    /// <summary>Calls a method after some seconds. These are real seconds unless <paramref name="isUnscaled"/> is
    /// false, so the call also comes during a pause. It is cancelled if its target is destroyed before, but not if that
    /// is only switched off. A call without a target always comes.</summary>
    public static Tween CallAfter(float delay, System.Action call, bool isUnscaled = true, object? target = null) =>
        new Sequence(target).AppendInterval(delay).AppendCallback(call).SetUnscaled(isUnscaled);

    /// <summary>Kills all tweens of this target without completing them, and returns how many there were.</summary>
    public static int KillOf(object target) => TweenRunner.Kill(target);

    public static int KillAll() => TweenRunner.Kill(null);
}
