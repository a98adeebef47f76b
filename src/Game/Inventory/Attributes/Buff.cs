namespace Dunefall.Game.Inventory.Attributes;

/// <summary>Describes how an effect changes one attribute.</summary>
public sealed class Buff
{
    public enum Operator
    {
        AddValue = 0,

        /// <summary>Adds a share of the attribute: a value of 0.2 raises it by 20 percent.</summary>
        AddMultiply = 1,
        SetBase = 2,
    }

    public Attribute attribute;
    public Operator @operator;
    public float value = 1;

    /// <summary>New base value when a buff with <see cref="Operator.SetBase"/> ends. If this is negative, the attribute
    /// keeps the base value that the buff has set.</summary>
    public float valueOnDisable = -1;

    /// <summary>Which number of the item's tier or the skill's level multiplies the value.</summary>
    public VariableMagnitude magnitude;

    /// <summary>A buff with such tags doesn't change the character himself. It only changes variables that are passed
    /// to <see cref="Evaluate"/> together with all of these tags.</summary>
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

    /// <summary>Multiplies the value. If the buff is already active, this takes effect the next time it is
    /// activated.</summary>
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
