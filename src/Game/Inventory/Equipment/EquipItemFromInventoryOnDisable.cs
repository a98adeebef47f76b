using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Lets its owner put on another thing that he has when this one goes, as soon as he has done with what he
/// needs just now.</summary>
public sealed class EquipItemFromInventoryOnDisable : GameplayEffect
{
    public required EquipmentItem item;

    public override void Deactivate(GameplayAttributes attributes)
    {
        if (attributes.IsActiveAndEnabled
            && attributes.GetInChildren<CharacterInventory>() is { } inventory
            && attributes.GetInChildren<CharacterEquipment>() is { } equipment)
            attributes.StartRoutine(PutOn(inventory, equipment));
    }

    IEnumerator<Wait> PutOn(CharacterInventory inventory, CharacterEquipment equipment)
    {
        // Whatever has taken the other one out of his hand may need them itself.
        do
            yield return Wait.Frame;
        while (equipment.IsInUse(item.type));
        if (equipment.GetSlot(item.type) is null && inventory.Collection.GetSlot(item, out EquipmentItemSlot? slot))
            equipment.WearEquipment(slot);
    }
}
