namespace Dunefall.Engine.Tweens;

/// <summary>Tweens, pauses and calls, one after the other or side by side, that play and loop as a whole.</summary>
public sealed class Sequence : Tween
{
    const float ToleranceSeconds = 1e-5f;

    readonly List<(float at, Tween? tween, System.Action? call)> parts = [];
    float lastAppended;
    float shownAt;
    int next;

    public Sequence(object? target = null) : base(target, 0) => ease = Mathematics.Ease.Linear;

    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that begins together with the part that was appended last.</summary>
    public Sequence Join(Tween tween) => Insert(lastAppended, tween);

    public Sequence Insert(float at, Tween tween)
    {
        if (double.IsInfinity(tween.TotalLength))
            throw new ArgumentException("An endless tween can't be part of a sequence");
        tween.Owner = this;
        lastAppended = at;
        Put(at, tween, null);
        Duration = MathF.Max(Duration, at + tween.Delay + (float)tween.TotalLength);
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        lastAppended = Duration;
        Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(System.Action call) => InsertCallback(Duration, call);

    public Sequence InsertCallback(float at, System.Action call)
    {
        Put(at, null, call);
        Duration = MathF.Max(Duration, at);
        return this;
    }

    protected override void Show(float share, int rounds)
    {
        float now = share * Duration;
        if (now < shownAt)
        {
            // The last frame of a round rarely falls exactly on its end, so the rest is played here.
            if (LoopMode != LoopMode.Yoyo)
                PlayTo(Duration);
            RewindParts();
        }
        shownAt = now;
        PlayTo(now);
    }

    /// <summary>Plays all parts up to this second. Tweens are moved to the exact time of each callback first, so that
    /// it finds everything as it should be at that moment.</summary>
    void PlayTo(float now)
    {
        while (IsActive && next < parts.Count && parts[next].at <= now + ToleranceSeconds)
        {
            var (at, _, call) = parts[next++];
            if (call is null)
                continue;
            MoveTweens(at, begunBefore: at);
            Raise(call);
        }
        if (IsActive)
            MoveTweens(now, begunBefore: now + ToleranceSeconds);
    }

    void MoveTweens(float now, float begunBefore)
    {
        for (int i = 0; i < parts.Count && parts[i].at < begunBefore; i++)
            parts[i].tween?.MoveTo(Math.Max(0, now - parts[i].at) + ToleranceSeconds);
    }

    /// <summary>Rewinds all parts, the last one first, so that each value returns to what
    /// it was before the first part.</summary>
    void RewindParts()
    {
        for (int i = parts.Count - 1; i >= 0; i--)
            parts[i].tween?.Rewind();
        if (LoopMode != LoopMode.Yoyo)
            next = 0;
    }

    void Put(float at, Tween? tween, System.Action? call)
    {
        int place = parts.Count;
        while (place > 0 && parts[place - 1].at > at)
            place--;
        parts.Insert(place, (at, tween, call));
    }
}
