using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Works out one number of an item in place of its tiers.</summary>
public class MagnitudeModificator
{
    public VariableMagnitude variableMagnitude;

    public virtual float Calculate(int level, object owner) => 0;
}
