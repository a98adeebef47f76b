using System.Collections.Generic;

namespace Dunefall.Game.Inventory.Bag;

public static class CharacterInventoryExtension
{
    /// <summary>What the bag remembers; <see cref="InventoryCollectionExtension.SetSaveArray"/> brings it
    /// back.</summary>
    public static List<InventoryCollectionExtension.SaveItem> GetSaveArray(this CharacterInventoryCollection collection)
    {
        var items = new List<InventoryCollectionExtension.SaveItem>();
        foreach (var slot in collection.GetSlots())
            if (slot.amount > 0 && slot.element.IsSaveable)
                items.Add(InventoryCollectionExtension.SaveItem.Of(slot));
        return items;
    }
}
