namespace Dunefall.Engine.Tweens;

/// <summary>Moves one value of a target from where it is to where it should be.</summary>
internal sealed class ValueTween<T>(
    object? target,
    float duration,
    Func<T> get,
    Action<T> set,
    T to,
    Func<T, T, float, T> mix,
    Func<T, T, T>? add = null,
    bool isRelative = false) : Tween(target, duration)
{
    T from = default!;
    T goal = to;

    protected override void Begin()
    {
        from = get();
        if (isRelative && add is not null)
            goal = add(from, goal);
    }

    protected override void Show(float share, int rounds) => set(mix(from, goal, Eased(share) + rounds));
}
