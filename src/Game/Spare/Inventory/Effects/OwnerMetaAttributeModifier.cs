using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Spare.Inventory.Effects;

/// <summary>Adapts a value to the effects on its owner. Only effects on <see cref="metaAttribute"/> with the tag
/// <see cref="GameplayTag.UseBuffForEvaluateVar"/> are used.</summary>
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
