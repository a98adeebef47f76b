using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Finds the slots of items in a list. All inventories use these methods.</summary>
static class SlotList
{
    /// <summary>Returns −1 if the item has no slot.</summary>
    public static int IndexOf(this List<InventorySlot> slots, InventoryElement element)
    {
        for (int i = 0; i < slots.Count; i++)
            if (ReferenceEquals(slots[i].element, element))
                return i;
        return -1;
    }

    /// <summary>Returns the item's slot. An item without one gets an empty slot.</summary>
    public static InventorySlot Ensure(this List<InventorySlot> slots, InventoryElement element)
    {
        int at = slots.IndexOf(element);
        if (at < 0)
        {
            at = slots.Count;
            slots.Add(new InventorySlot(element, 0));
        }
        return slots[at];
    }

    /// <summary>Finds the item's slot if it is of exactly this class.</summary>
    public static bool TryGet<T>(this List<InventorySlot> slots, InventoryElement element,
        [NotNullWhen(true)] out T? slot) where T : InventorySlot
    {
        foreach (var one in slots)
            if (ReferenceEquals(one.element, element) && one.GetType() == typeof(T))
            {
                slot = (T)one;
                return true;
            }
        slot = null;
        return false;
    }
}
