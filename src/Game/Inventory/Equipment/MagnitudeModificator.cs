using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Calculates one of an item's numbers, which then doesn't come from the item's tiers.</summary>
public class MagnitudeModificator
{
    public VariableMagnitude variableMagnitude;

    public virtual float Calculate(int level, object owner) => 0;
}
