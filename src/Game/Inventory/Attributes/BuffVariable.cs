using System;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>One number of a character, which tools, clothes and effects change: <c>(base + additive) ×
/// multiplicative</c>, never below 0.</summary>
public sealed class BuffVariable(float baseValue)
{
    const float Floor = 0;

    float ownBase = baseValue;
    float added;
    float factor = 1;
    bool isDirty;

    /// <summary>With the new value, at every recalculation.</summary>
    public event Action<float>? onChanged;

    /// <summary>With the old and the new one.</summary>
    public event Action<float, float>? onChanged2;

    public float baseValue { get => ownBase; set => Set(ref ownBase, value); }
    public float additive { get => added; set => Set(ref added, value); }

    /// <summary>Changes add up: two of +50 % make 2, not 2.25.</summary>
    public float multiplicative { get => factor; set => Set(ref factor, value); }

    public float value { get; private set; } = baseValue;

    public int valueRoundInt => (int)MathF.Round(value);

    /// <summary>While it is on, changes wait for <see cref="RecalculateIfDirty"/>.</summary>
    public bool lockRecalculate { get; set; }

    public void Recalculate()
    {
        if (lockRecalculate)
        {
            isDirty = true;
            return;
        }
        float old = value;
        value = MathF.Max(Floor, (ownBase + added) * factor);
        onChanged?.Invoke(value);
        onChanged2?.Invoke(old, value);
    }

    public void RecalculateIfDirty()
    {
        if (!isDirty)
            return;
        isDirty = false;
        Recalculate();
    }

    public void ResetModificators()
    {
        added = 0;
        factor = 1;
        Recalculate();
    }

    /// <summary>Is multiplied by the other variable from now on.</summary>
    public void AddMultiplierVar(BuffVariable? other)
    {
        if (other is null)
            return;
        multiplicative += other.value - 1;
        other.onChanged2 += (before, now) => multiplicative += now - before;
    }

    /// <summary>Is divided by the other variable from now on.</summary>
    public void AddInverseMultiplierVar(BuffVariable? other)
    {
        if (other is null)
            return;
        multiplicative += 1 / other.value - 1;
        other.onChanged2 += (before, now) =>
        {
            if (before != now)
                multiplicative += 1 / now - 1 / before;
        };
    }

    /// <summary>Takes its base from the other variable from now on.</summary>
    public void SetBaseVariable(BuffVariable other) => other.OnChangedAndCall(now => baseValue = now);

    /// <summary>Calls back with the value, now and at every change.</summary>
    public BuffVariable OnChangedAndCall(Action<float>? callback)
    {
        callback?.Invoke(value);
        onChanged += callback;
        return this;
    }

    void Set(ref float part, float given)
    {
        part = given;
        Recalculate();
    }
}
