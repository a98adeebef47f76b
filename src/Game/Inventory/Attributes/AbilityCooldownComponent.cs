using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Inventory.Attributes;

/// How long a character has to wait before he can do a thing again. What quickens him counts at once.
public sealed class AbilityCooldownComponent(GameplayAttributes attrs, float baseValue, Action? onCooldownCompleteCallback = null)
{
    Routine? running;

    /// Multiplies the time.
    public BuffVariable mul { get; init; } = new(1);

    /// The share that has passed, every frame.
    public event Action<float>? OnCooldownChanged;

    /// Twice: when the time is over, and again when everything is free.
    public event Action? OnCooldownComplete;

    public bool isCooldown { get; private set; }

    /// Seconds that have passed.
    public float Timer { get; private set; }
    public float cooldoownTime => GetCooldownTime();

    public float GetCooldownTime() => baseValue * mul.value;

    /// Ignored while one runs.
    public void Cooldown()
    {
        if (isCooldown)
            return;
        isCooldown = true;
        running = attrs.StartRoutine(Run());
    }

    /// Stops it for ever: the ability isn't free again.
    public void Dispose()
    {
        running?.Stop();
        running = null;
    }

    IEnumerator<Wait> Run()
    {
        Timer = 0;
        while (Timer < GetCooldownTime())
        {
            Timer += GameTime.deltaTime;
            OnCooldownChanged?.Invoke(Timer / GetCooldownTime());
            yield return Wait.Frame;
        }
        OnCooldownComplete?.Invoke();
        try
        {
            isCooldown = false;
            onCooldownCompleteCallback?.Invoke();
            OnCooldownComplete?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Error(failure.ToString(), attrs);
        }
        running = null;
    }
}
