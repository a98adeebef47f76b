using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Multiplies a value by one of an item's numbers.</summary>
public interface IMagnitudeCalculator
{
    float Calc(float baseValue, VariableMagnitude magnitude);
}

/// <summary>An effect that adapts its strength to the numbers of the item to which it belongs.</summary>
public interface IMagnitudeApplicationWithCalculator
{
    void ApplyMagnitudes(IMagnitudeCalculator calculator);
}

public partial class EquipmentItem
{
    public sealed class MagnitudeCalculator(int level, EquipmentItem equipmentItem) : IMagnitudeCalculator
    {
        public float Calc(float baseValue, VariableMagnitude magnitude) =>
            equipmentItem.GetMagnitude(level, magnitude) * baseValue;
    }
}
