using System.Text.Json.Serialization;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>One number of a tool's tier or a skill's level, and what it means.</summary>
public sealed class VariableMagnitudeObject
{
    [JsonInclude, JsonPropertyName("_magnitude")] VariableMagnitude kind;
    [JsonInclude, JsonPropertyName("_value")] float number;

    public VariableMagnitudeObject()
    {
    }

    public VariableMagnitudeObject(VariableMagnitude magnitude, float value)
    {
        kind = magnitude;
        number = value;
    }

    public VariableMagnitude magnitude => kind;
    public float value { get => number; set => number = value; }

    public void SetMagnitude(VariableMagnitude magnitude) => kind = magnitude;

    public static implicit operator VariableMagnitudeObject((VariableMagnitude magnitude, float value) number) =>
        new(number.magnitude, number.value);

    public VariableMagnitudeObject Clone() => new(kind, number);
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
