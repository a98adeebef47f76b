using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Lets the owner of an item put on another one from his bag when he loses the first.</summary>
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
        // The first item may have been replaced for a task that still needs the hands, so wait for its end.
        do
            yield return Wait.Frame;
        while (equipment.IsInUse(item.type));
        if (equipment.GetSlot(item.type) is null && inventory.Collection.GetSlot(item, out EquipmentItemSlot? slot))
            equipment.WearEquipment(slot);
    }
}
