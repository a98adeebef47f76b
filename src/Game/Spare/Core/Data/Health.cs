using System.Text.Json.Serialization;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Spare.Core.Data;

/// <summary>Health points, which can be taken and healed.</summary>
public sealed class Health(float current, float max) : IData
{
    public Health() : this(0, 0) { }
    public Health(int start) : this(start, start) { }

    /// <summary>Raised with the new health.</summary>
    public event Action<float>? onHealthChanged;
    public event Action? onZeroHealth;

    [field: JsonInclude, JsonPropertyName("_current")] public float current { get; private set; } = current;
    [field: JsonInclude, JsonPropertyName("_max")] public float max { get; private set; } = max;
    public bool isZero => current == 0;
    public bool isMax => current == max;
    public float normalized => current / max;

    /// <summary>Takes health and returns how much was taken, which is less than <paramref name="amount"/> if less was
    /// left.</summary>
    public float Take(float amount)
    {
        if (amount <= 0)
            return 0;
        float taken = MathF.Min(current, amount);
        Set(MathF.Max(current - amount, 0));
        if (current <= 0)
            onZeroHealth?.Invoke();
        return taken;
    }

    public void Heal(float amount)
    {
        if (amount > 0)
            Set(MathF.Min(current + amount, max));
    }

    /// <summary>Restores full health without raising <see cref="onHealthChanged"/>.</summary>
    public void SetMax() => current = max;

    void Set(float value)
    {
        current = value;
        onHealthChanged?.Invoke(value);
    }
}
