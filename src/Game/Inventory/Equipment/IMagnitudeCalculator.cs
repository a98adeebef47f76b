using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Scales a number by one of an item's.</summary>
public interface IMagnitudeCalculator
{
    float Calc(float baseValue, VariableMagnitude magnitude);
}

/// <summary>An effect that scales itself by the numbers of the item it belongs to.</summary>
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
