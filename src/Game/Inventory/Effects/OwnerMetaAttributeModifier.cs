using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Effects;

/// <summary>Changes a number by those effects of its owner that are meant for that attribute on demand.</summary>
public sealed class OwnerMetaAttributeModifier : IMagnitudeModifier
{
    public Attribute metaAttribute;

    public float Apply(float value, object? owner)
    {
        if (owner is not GameplayAttributes attributes)
            return value;
        var number = new BuffVariable(value);
        attributes.EvaluateVars(new() { [metaAttribute] = number }, [GameplayTag.UseBuffForEvaluateVar]);
        return number.value;
    }
}
