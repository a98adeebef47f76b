using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A tool or garment as defined by the game's content, for example as a reward. A character who already owns
/// it keeps the higher of the two tiers or, with <c>AutoLevelUp</c>, gets the next one.</summary>
public sealed record EquipmentItemSerialized(EquipmentItem Item, int Level = 0, bool AutoEquip = false,
    bool AutoLevelUp = false) : ISerializedInventoryItem
{
    InventoryElement ISerializedInventoryItem.Element => Item;
    int ISerializedInventoryItem.Amount => 1;
    InventorySlot ISerializedInventoryItem.AddSlot(IInventory inventory, IDiNode? node) => AddSlot(inventory, node);

    public EquipmentItemSlot AddSlot(IInventory inventory, IDiNode? node)
    {
        bool isOwned = inventory.GetSlot(Item, out EquipmentItemSlot? slot);
        slot ??= new EquipmentItemSlot(Item);
        if (isOwned && AutoLevelUp)
            slot.UpTierLevel();
        else
            slot.SetLevel(Level);
        if (!isOwned)
            inventory.Add(slot, "");
        if (AutoEquip && (AutoLevelUp || !isOwned))
            node?.Get<CharacterEquipment>()?.WearEquipment(slot, forceWear: false);
        return slot;
    }

    public EquipmentItemSlot CreateSlot()
    {
        var slot = new EquipmentItemSlot(Item);
        slot.SetLevel(Level);
        return slot;
    }

    /// <summary>Returns null if the item isn't visible on the body.</summary>
    public SceneObject? CreateView()
    {
        if (!Item.FindTemplate<EquipView>(Level, out var template))
            return null;
        return SceneManager.Active.Add(template.Compose());
    }
}
