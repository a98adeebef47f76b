using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Spare.Inventory.Bag;

/// <summary>Amounts of items, without events. Unlike an <see cref="InventoryCollection"/>, it never gives away more
/// than it holds.</summary>
public sealed class InventoryCollectionSerialized(int capacity = 4) : IInventory
{
    readonly List<InventorySlot> slots = new(capacity);

    public bool Add(InventoryElement element, int count, string place = "")
    {
        slots.Ensure(element).amount += count;
        return true;
    }

    public bool Add(InventorySlot slot, string place = "")
    {
        slots.Add(slot);
        return true;
    }

    /// <summary>Returns false, and removes nothing, if no slot of the item holds that many pieces.</summary>
    public bool Remove(InventoryElement element, int count, string source = "")
    {
        var slot = WithAtLeast(element, count);
        if (slot is not null)
            slot.amount -= count;
        return slot is not null;
    }

    public bool Has(InventoryElement element, int count) => WithAtLeast(element, count) is not null;

    public void Set(InventoryElement element, int count) => slots.Ensure(element).amount = count;
    public int Get(InventoryElement element) => slots.Ensure(element).amount;

    public bool GetSlot<T>(InventoryElement element, [NotNullWhen(true)] out T? slot) where T : InventorySlot =>
        slots.TryGet(element, out slot);
    public InventorySlot GetSlot(int index) => slots[index];
    public int GetSlotsCount() => slots.Count;
    public List<InventorySlot> GetSlots() => slots;

    public void RemoveSlot(InventoryElement element)
    {
        if (slots.IndexOf(element) is >= 0 and var index)
            slots.RemoveAt(index);
    }

    public void Clear() => slots.Clear();

    public InventoryCollection ToCollection()
    {
        var collection = new InventoryCollection();
        foreach (var slot in slots)
            collection.Add(slot.element, slot.amount);
        return collection;
    }

    InventorySlot? WithAtLeast(InventoryElement element, int count) =>
        slots.Find(slot => ReferenceEquals(slot.element, element) && slot.amount >= count);
}
