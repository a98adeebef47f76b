using Dunefall.Engine.Running;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Makes a character wait before he can use an ability again. A change of <see cref="mul"/> also shortens or
/// lengthens a wait that is already running.</summary>
public sealed class AbilityCooldownComponent(GameplayAttributes attrs, float baseValue,
    Action? onCooldownCompleteCallback = null)
{
    Routine? running;

    /// <summary>Multiplies the waiting time.</summary>
    public BuffVariable mul { get; init; } = new(1);

    /// <summary>Raised every frame during the wait with the share that has passed, from 0 to 1.</summary>
    public event Action<float>? OnCooldownChanged;

    /// <summary>Raised twice at the end of the wait: when the time is over, and again when the ability is
    /// free.</summary>
    public event Action? OnCooldownComplete;

    public bool isCooldown { get; private set; }

    /// <summary>Seconds of the wait that have passed.</summary>
    public float Timer { get; private set; }
    public float cooldoownTime => GetCooldownTime();

    public float GetCooldownTime() => baseValue * mul.value;

    /// <summary>Starts the wait. Does nothing if it is already running.</summary>
    public void Cooldown()
    {
        if (isCooldown)
            return;
        isCooldown = true;
        running = attrs.StartRoutine(Run());
    }

    /// <summary>Stops the wait for good, so the ability never becomes free again.</summary>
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
