namespace Dunefall.Game.Inventory.Attributes;

/// <summary>A number of a character that tools, clothes and effects can change. Its value is <c>(baseValue + additive)
/// × multiplicative</c>, but never below 0.</summary>
public sealed class BuffVariable(float baseValue)
{
    const float Floor = 0;

    float ownBase = baseValue;
    float added;
    float factor = 1;
    bool isDirty;

    /// <summary>Raised with the new value after each recalculation, even if the value is the same as before.</summary>
    public event Action<float>? onChanged;

    /// <summary>Raised after each recalculation with the old and the new value.</summary>
    public event Action<float, float>? onChanged2;

    public float baseValue { get => ownBase; set => Set(ref ownBase, value); }
    public float additive { get => added; set => Set(ref added, value); }

    /// <summary>Factors are added up: two increases by 50 percent result in 2, not in 2.25.</summary>
    public float multiplicative { get => factor; set => Set(ref factor, value); }

    public float value { get; private set; } = baseValue;

    public int valueRoundInt => (int)MathF.Round(value);

    /// <summary>While this is true, changes don't affect the value. Call <see cref="RecalculateIfDirty"/> after setting
    /// it to false.</summary>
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

    /// <summary>Multiplies this variable by another one, now and whenever the other one changes.</summary>
    public void AddMultiplierVar(BuffVariable? other)
    {
        if (other is null)
            return;
        multiplicative += other.value - 1;
        other.onChanged2 += (before, now) => multiplicative += now - before;
    }

    /// <summary>Divides this variable by another one, now and whenever the other one changes.</summary>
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

    /// <summary>Takes the base value from another variable, now and whenever the other one changes.</summary>
    public void SetBaseVariable(BuffVariable other) => other.OnChangedAndCall(now => baseValue = now);

    /// <summary>Calls back with the value, once at once and then after each recalculation.</summary>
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
