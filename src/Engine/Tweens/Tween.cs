using Dunefall.Engine.Running;

namespace Dunefall.Engine.Tweens;

/// <summary>Changes something over time. A tween runs by itself, continues while its target is inactive, and ends
/// without callbacks when the target is destroyed. Settings can be chained:
/// <c>.SetEase(Ease.OutBack).OnComplete(Open)</c>.</summary>
public abstract class Tween
{
    readonly object? target;
    double passed;
    bool hasBegun;
    bool wasKilled;

    internal object? Target => target;
    internal Sequence? Owner { get; set; }

    protected Ease ease = Ease.OutQuad;
    protected float overshoot = Easing.DefaultOvershoot;
    protected Curve? curve;

    System.Action? started;
    System.Action? updated;
    System.Action? stepped;
    System.Action? completed;
    System.Action? killed;

    public float Duration { get; protected set; }
    public float Delay { get; private set; }
    public int Loops { get; private set; } = 1;
    public LoopMode LoopMode { get; private set; }
    public bool IsUnscaled { get; private set; }

    /// <summary>True until the tween has finished or was killed.</summary>
    public bool IsActive { get; private set; } = true;
    public bool IsPaused { get; set; }

    /// <summary>Seconds that all loops take together, without the delay;
    /// infinite if the tween loops for ever.</summary>
    public double TotalLength => Loops < 0 ? double.PositiveInfinity : (double)Duration * Loops;

    protected Tween(object? target, float duration)
    {
        this.target = target;
        Duration = MathF.Max(0, duration);
        TweenRunner.Add(this);
    }

    public Tween SetEase(Ease value, float overshoot = Easing.DefaultOvershoot)
    {
        ease = value;
        this.overshoot = overshoot;
        curve = null;
        return this;
    }

    public Tween SetEase(Curve value)
    {
        curve = value;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        Delay = seconds;
        return this;
    }

    /// <summary>Repeats the tween this many times; −1 repeats it for ever.</summary>
    public Tween SetLoops(int count, LoopMode mode = LoopMode.Restart)
    {
        Loops = count == 0 ? 1 : count;
        LoopMode = mode;
        return this;
    }

    /// <summary>Makes the tween run on unscaled time, so that it continues while the game is paused.</summary>
    public Tween SetUnscaled(bool value = true)
    {
        IsUnscaled = value;
        return this;
    }

    public Tween OnStart(System.Action call) { started += call; return this; }
    public Tween OnUpdate(System.Action call) { updated += call; return this; }
    public Tween OnStep(System.Action call) { stepped += call; return this; }
    public Tween OnComplete(System.Action call) { completed += call; return this; }
    public Tween OnKill(System.Action call) { killed += call; return this; }

    /// <summary>Stops the tween where it is. It doesn't count as completed.</summary>
    public void Kill()
    {
        if (!IsActive)
            return;
        IsActive = false;
        wasKilled = true;
        Raise(killed);
    }

    /// <summary>Jumps to the end and completes the tween.</summary>
    public void Complete()
    {
        if (IsActive && Loops > 0)
            MoveTo(Delay + TotalLength);
    }

    internal void Advance(float seconds)
    {
        if (IsActive && !IsPaused)
            MoveTo(passed + seconds);
    }

    /// <summary>Shows the state at this many seconds, delay included, and raises the
    /// callbacks of everything in between.</summary>
    internal void MoveTo(double time)
    {
        if (!IsActive)
            return;
        if (target is EngineObject { IsDestroyed: true })
        {
            IsActive = false;
            return;
        }
        double before = Math.Max(0, passed - Delay);
        passed = time;
        double now = time - Delay;
        if (now < 0)
            return;
        bool isOver = now >= TotalLength;
        now = Math.Min(now, TotalLength);
        int round = Duration <= 0
            ? Math.Max(0, Loops - 1)
            : (int)Math.Min(now / Duration, Loops < 0 ? int.MaxValue : Loops - 1);
        float share = Duration <= 0 ? 1 : (float)Math.Clamp((now - (double)round * Duration) / Duration, 0, 1);
        bool goesBack = LoopMode == LoopMode.Yoyo && round % 2 == 1;
        try
        {
            if (!hasBegun)
            {
                hasBegun = true;
                Begin();
                Raise(started);
            }
            Show(goesBack ? 1 - share : share, LoopMode == LoopMode.Incremental ? round : 0);
        }
        catch (Exception error)
        {
            Log.Exception(error, target as EngineObject);
        }
        Raise(updated);
        if (!IsActive)
            return;
        if (stepped is not null && Duration > 0)
            for (int i = (int)(before / Duration); i < (isOver ? Loops : round); i++)
                Raise(stepped);
        if (!isOver || !IsActive)
            return;
        IsActive = false;
        Raise(completed);
        Raise(killed);
    }

    /// <summary>Returns the tween to its beginning, so that it can run again in a looping sequence.</summary>
    internal void Rewind()
    {
        if (wasKilled || target is EngineObject { IsDestroyed: true })
            return;
        if (hasBegun)
            Show(0, 0);
        passed = 0;
        IsActive = true;
    }

    /// <summary>Reads the start value. Called after the delay.</summary>
    protected virtual void Begin() { }

    /// <summary>Sets the value for a part of the way, from 0 to 1. <c>rounds</c> counts
    /// earlier loops whose change is added.</summary>
    protected abstract void Show(float share, int rounds);

    protected float Eased(float share) => curve?.Evaluate(share) ?? Easing.Apply(ease, share, overshoot);

    /// <summary>Calls the listeners and logs their errors, so that the tween continues.</summary>
    private protected void Raise(System.Action? listeners)
    {
        try
        {
            listeners?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error, target as EngineObject);
        }
    }
}
