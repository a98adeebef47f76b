using System.Text;
using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Converts inventories to the form in which they are saved, and back.</summary>
public static class InventoryCollectionExtension
{
    public sealed class SaveItem
    {
        public string slotTypeName = "";
        public string slotDataJson = "";

        public static SaveItem Of(InventorySlot slot) =>
            new() { slotTypeName = SlotKinds.NameOf(slot), slotDataJson = slot.Save() };
    }

    /// <summary>Returns the slots in the form in which they are saved. Empty slots are left out.</summary>
    public static List<SaveItem> GetSaveArray(this InventoryCollection collection)
    {
        var items = new List<SaveItem>();
        foreach (var slot in collection)
            if (slot.amount > 0)
                items.Add(SaveItem.Of(slot));
        return items;
    }

    /// <summary>Adds saved items to the inventory. An item that can't be read is logged and left out.</summary>
    public static void SetSaveArray(this IInventory collection, List<SaveItem> saveItems, InventoryRoot root)
    {
        foreach (var item in saveItems)
            try
            {
                var slot = SlotKinds.Create(item.slotTypeName);
                if (slot.Load(item.slotDataJson, root))
                    collection.Add(slot, "");
            }
            catch (Exception error)
            {
                Log.Message("A saved item can't be read and is left out: " + item.slotDataJson);
                Log.Exception(error);
            }
    }

    /// <summary>Returns true if both collections have the same items, whatever their amounts.</summary>
    public static bool IsEqualWithResourceTypes(this InventoryCollection a, InventoryCollection b) =>
        a.GetSlotsCount() == b.GetSlotsCount() && a.GetSlots().TrueForAll(slot => b.Has(slot.element));

    public static string ToString2(this InventoryCollection collection)
    {
        var text = new StringBuilder();
        foreach (var slot in collection)
            text.Append($"{slot.element.name} = {slot.amount}; ");
        return text.ToString();
    }
}
