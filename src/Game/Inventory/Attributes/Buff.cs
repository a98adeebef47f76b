using System.Collections.Generic;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>How an effect changes one attribute.</summary>
public sealed class Buff
{
    public enum Operator
    {
        AddValue = 0,
        /// <summary>0.2 is +20 %.</summary>
        AddMultiply = 1,
        SetBase = 2,
    }

    public Attribute attribute;
    public Operator @operator;
    public float value = 1;

    /// <summary>The base that is left behind by <see cref="Operator.SetBase"/>; below 0 it stays as it was
    /// set.</summary>
    public float valueOnDisable = -1;

    /// <summary>The number of a tier or level by which the value is multiplied.</summary>
    public VariableMagnitude magnitude;

    /// <summary>With these it changes nothing by itself, only what asks for all of them in
    /// <see cref="Evaluate"/>.</summary>
    public GameplayTag[] sourceTags = [];

    public void Activate(GameplayAttributes attributes)
    {
        if (sourceTags.Length == 0 && attributes.Find(attribute) is { } variable)
            Apply(variable, value);
    }

    public void Diactivate(GameplayAttributes attributes)
    {
        if (sourceTags.Length > 0 || attributes.Find(attribute) is not { } variable)
            return;
        if (@operator != Operator.SetBase)
            Apply(variable, -value);
        else if (valueOnDisable >= 0)
            variable.baseValue = valueOnDisable;
    }

    public void Evaluate(Dictionary<Attribute, BuffVariable> variables, List<GameplayTag> given)
    {
        if (sourceTags.Length > 0 && given.HasAllTags(sourceTags) && variables.TryGetValue(attribute, out var variable))
            Apply(variable, value);
    }

    public void EvaluateWithMagnitudeValue(Dictionary<Attribute, BuffVariable> variables, float magnitudeValue)
    {
        if (variables.TryGetValue(attribute, out var variable))
            Apply(variable, value * magnitudeValue);
    }

    /// <summary>Counts from the next activation on.</summary>
    public void ApplyMagnitude(float factor) => value *= factor;

    public void ApplyMultiplier(float factor) => value *= factor;

    void Apply(BuffVariable variable, float amount)
    {
        switch (@operator)
        {
            case Operator.AddValue:
                variable.additive += amount;
                break;
            case Operator.AddMultiply:
                variable.multiplicative += amount;
                break;
            default:
                variable.baseValue = amount;
                break;
        }
    }
}
