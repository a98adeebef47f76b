using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>How long a character has to wait before he can do a thing again. What quickens him counts at
/// once.</summary>
public sealed class AbilityCooldownComponent(GameplayAttributes attrs, float baseValue,
    Action? onCooldownCompleteCallback = null)
{
    Routine? running;

    /// <summary>Multiplies the time.</summary>
    public BuffVariable mul { get; init; } = new(1);

    /// <summary>The share that has passed, every frame.</summary>
    public event Action<float>? OnCooldownChanged;

    /// <summary>Twice: when the time is over, and again when everything is free.</summary>
    public event Action? OnCooldownComplete;

    public bool isCooldown { get; private set; }

    /// <summary>Seconds that have passed.</summary>
    public float Timer { get; private set; }
    public float cooldoownTime => GetCooldownTime();

    public float GetCooldownTime() => baseValue * mul.value;

    /// <summary>Ignored while one runs.</summary>
    public void Cooldown()
    {
        if (isCooldown)
            return;
        isCooldown = true;
        running = attrs.StartRoutine(Run());
    }

    /// <summary>Stops it for ever: the ability isn't free again.</summary>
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
