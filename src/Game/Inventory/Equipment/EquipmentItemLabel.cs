using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Writes a number from an item's first tier on the label beside this component, for example how long a
/// borrowed tool lasts.</summary>
public sealed class EquipmentItemLabel : Component
{
    public required EquipmentItem equipmentItem;
    public VariableMagnitude magnitude;

    /// <summary>True if the number is a duration in seconds.</summary>
    public bool isTime;

    protected override void OnEnable()
    {
        float value = equipmentItem.GetMagnitude(0, magnitude, true);
        Get<Label>()!.text = isTime
            ? TimeStaticService.FormatClock((int)value)
            : value.ToString("0.##", Numbers.Format);
    }
}
