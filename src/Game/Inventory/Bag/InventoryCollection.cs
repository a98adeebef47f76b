using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Amounts of items, for example a price, a recipe or a reward: <c>new InventoryCollection { { Items.Wood, 5 }
/// }</c>. The amounts have no limit. A copy made by <see cref="Clone"/> shares its slots with the original.</summary>
public sealed class InventoryCollection(int capacity = 4) : IInventory, IEnumerable<InventorySlot>
{
    readonly List<InventorySlot> slots = new(capacity);

    public event Action? OnChanged;
    public event Action<InventorySlot>? OnItemAdded;

    public InventorySlot this[int index] => slots[index];

    public bool Add(InventoryElement element, int value, string place = "")
    {
        var slot = slots.Ensure(element);
        slot.amount += value;
        OnItemAdded?.Invoke(slot);
        OnChanged?.Invoke();
        return true;
    }

    /// <summary>Adds the slot itself, even if the item already has another one, and raises no event.</summary>
    public bool Add(InventorySlot slot, string place = "")
    {
        slots.Add(slot);
        return true;
    }

    public void Add(InventoryCollection other)
    {
        foreach (var slot in other.slots)
            Add(slot.element, slot.amount);
    }

    /// <summary>Removes pieces even if there are too few, so the amount can fall below zero. Check
    /// <see cref="Has(InventoryElement, int)"/> first.</summary>
    public bool Remove(InventoryElement element, int value, string place = "")
    {
        slots.Ensure(element).amount -= value;
        OnChanged?.Invoke();
        return true;
    }

    public void Set(InventoryElement element, int value)
    {
        slots.Ensure(element).amount = value;
        OnChanged?.Invoke();
    }

    public void Set(int index, int value)
    {
        slots[index].amount = value;
        OnChanged?.Invoke();
    }

    /// <summary>Returns the item's amount. An item without a slot gets an empty one; <see cref="GetElementsCount"/>
    /// avoids that.</summary>
    public int Get(InventoryElement element) => slots.Ensure(element).amount;
    public int GetElementsCount(InventoryElement element) =>
        slots.IndexOf(element) is >= 0 and var i ? slots[i].amount : 0;

    public bool Has(InventoryElement element, int count) =>
        slots.IndexOf(element) is >= 0 and var i && slots[i].amount >= count;
    public bool Has(InventoryElement element) => slots.IndexOf(element) >= 0;

    public bool GetTypeId(InventoryElement element, out int index) => (index = slots.IndexOf(element)) >= 0;
    public bool GetSlot<T>(InventoryElement element, [NotNullWhen(true)] out T? slot) where T : InventorySlot =>
        slots.TryGet(element, out slot);
    public InventorySlot GetSlot(int index) => slots[index];
    public int GetSlotsCount() => slots.Count;
    public List<InventorySlot> GetSlots() => slots;

    public void RemoveSlot(InventoryElement element)
    {
        if (GetTypeId(element, out int index))
            slots.RemoveAt(index);
    }

    public void RemoveSlot(int index) => slots.RemoveAt(index);
    public void RemoveEmptySlots() => slots.RemoveAll(static slot => slot.amount == 0);

    public void ClearSlots()
    {
        slots.Clear();
        OnChanged?.Invoke();
    }

    public int GetTotalCount()
    {
        int total = 0;
        foreach (var slot in slots)
            total += slot.amount;
        return total;
    }

    public void SortFromMaxToMin() => slots.Sort(static (a, b) => b.amount.CompareTo(a.amount));

    public InventoryCollection Clone()
    {
        var copy = new InventoryCollection(slots.Count);
        copy.slots.AddRange(slots);
        return copy;
    }

    public List<InventorySlot>.Enumerator GetEnumerator() => slots.GetEnumerator();
    IEnumerator<InventorySlot> IEnumerable<InventorySlot>.GetEnumerator() => slots.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => slots.GetEnumerator();

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var slot in slots)
            text.Append($"{slot.element.name}:{slot.amount}, ");
        return text.ToString();
    }
}
