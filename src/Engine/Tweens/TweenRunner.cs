using Dunefall.Engine.Running;

namespace Dunefall.Engine.Tweens;

/// <summary>All running tweens, in the order in which they were made.</summary>
internal static class TweenRunner
{
    static readonly List<Tween> running = [];

    static TweenRunner() => ProcessState.OnReset(running.Clear);

    public static void Add(Tween tween) => running.Add(tween);

    public static void Run()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i] is { Owner: null } tween)
                tween.Advance(tween.IsUnscaled ? GameTime.unscaledDeltaTime : GameTime.deltaTime);
        running.RemoveAll(static t => !t.IsActive || t.Owner is not null);
    }

    public static int Kill(object? target)
    {
        int killed = 0;
        for (int i = 0; i < running.Count; i++)
            if (running[i].IsActive && (target is null || ReferenceEquals(running[i].Target, target)))
            {
                running[i].Kill();
                killed++;
            }
        return killed;
    }
}
