using System.Text.Json.Serialization;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>One number of a tool's tier or a skill's level, and what it means.</summary>
public sealed class VariableMagnitudeObject
{
    [JsonInclude] VariableMagnitude _magnitude;
    [JsonInclude] float _value;

    public VariableMagnitudeObject()
    {
    }

    public VariableMagnitudeObject(VariableMagnitude magnitude, float value)
    {
        _magnitude = magnitude;
        _value = value;
    }

    public VariableMagnitude magnitude => _magnitude;
    public float value { get => _value; set => _value = value; }

    public void SetMagnitude(VariableMagnitude magnitude) => _magnitude = magnitude;

    public static implicit operator VariableMagnitudeObject((VariableMagnitude magnitude, float value) number) =>
        new(number.magnitude, number.value);

    public VariableMagnitudeObject Clone() => new(_magnitude, _value);
}

public static class VariableMagnitudeObjectExtension
{
    /// <summary>Multiplies the base value by the first number with this meaning. Without such a number, the base value
    /// stays as it is.</summary>
    public static float Apply(this VariableMagnitudeObject[] magnitudes, float baseValue, VariableMagnitude magnitude)
    {
        if (magnitude != VariableMagnitude.NotUse)
            foreach (var one in magnitudes)
                if (one.magnitude == magnitude)
                    return one.value * baseValue;
        return baseValue;
    }

    public static int ApplyIntRound(this VariableMagnitudeObject[] magnitudes, int baseValue,
        VariableMagnitude magnitude) =>
        (int)MathF.Round(magnitudes.Apply(baseValue, magnitude));
}
