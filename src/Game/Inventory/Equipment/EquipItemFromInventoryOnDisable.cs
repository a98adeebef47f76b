using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// Lets its owner put on another thing that he has when this one goes.
public sealed class EquipItemFromInventoryOnDisable : GameplayEffect
{
    public required EquipmentItem item;

    public override void Deactivate(GameplayAttributes attributes)
    {
        if (attributes.GetInChildren<CharacterInventory>()?.Collection.GetSlot(item, out EquipmentItemSlot? slot) == true)
            attributes.GetInChildren<CharacterEquipment>()?.WearEquipment(slot!);
    }
}
