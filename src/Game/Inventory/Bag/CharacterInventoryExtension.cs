namespace Dunefall.Game.Inventory.Bag;

public static class CharacterInventoryExtension
{
    /// <summary>Returns the items in the form in which they are saved.
    /// <see cref="InventoryCollectionExtension.SetSaveArray"/> loads them again.</summary>
    public static List<InventoryCollectionExtension.SaveItem> GetSaveArray(this CharacterInventoryCollection collection)
    {
        var items = new List<InventoryCollectionExtension.SaveItem>();
        foreach (var slot in collection.GetSlots())
            if (slot.amount > 0 && slot.element.IsSaveable)
                items.Add(InventoryCollectionExtension.SaveItem.Of(slot));
        return items;
    }
}
