using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>The items that a character carries, with one slot for each. Both the number of slots and the total number
/// of pieces are limited.</summary>
public sealed class CharacterInventoryCollection(int capacity, SceneObject? host = null) : IInventory,
    IInventoryBroadcast
{
    /// <summary>Decides which items may be put into a bag.</summary>
    public interface IConstraint
    {
        bool CanAddElement(CharacterInventoryCollection playerInventory, InventoryElement inventoryElement);
    }

    readonly List<InventorySlot> slots = new(capacity);

    public List<IConstraint> constraints = [];

    /// <summary>Raised after each <see cref="OnChanged"/>, with details of the change. Listeners may change the bag
    /// again.</summary>
    public event Action<ChangeArgs>? OnSlotChanged;
    public event Action? OnChanged;

    public int Capacity => capacity;

    /// <summary>Number of pieces from which the bag is full. The last addition may exceed it.</summary>
    public int MaxItems { get; private set; } = 1_000_000;

    /// <summary>The object that carries the bag. Tools find the attributes of their owner above it.</summary>
    public SceneObject? InventoryHost { get; set; } = host;

    public InventorySlot this[int index] => slots[index];

    public void SetMaxItems(int count) => MaxItems = count;

    public static CharacterInventoryCollection From(InventoryCollection source)
    {
        var bag = new CharacterInventoryCollection(source.GetSlotsCount());
        foreach (var slot in source)
            bag.Add(slot, "");
        return bag;
    }

    /// <summary>Returns the contents as a collection without limits. Both share the same slots.</summary>
    public InventoryCollection ToCollection()
    {
        var collection = new InventoryCollection(capacity);
        foreach (var slot in slots)
            collection.Add(slot);
        return collection;
    }

    // Methods that look into the bag

    public bool Has(InventoryElement element, int count) =>
        slots.IndexOf(element) is >= 0 and var i && slots[i].amount >= count;
    public bool HasSlot(InventoryElement element) => slots.IndexOf(element) >= 0;
    public int GetAmount(InventoryElement element) => slots.IndexOf(element) is >= 0 and var i ? slots[i].amount : 0;
    public int GetDurabilityAmount(InventoryElement element) => Total(element);

    public bool GetTypeId(InventoryElement element, out int index) => (index = slots.IndexOf(element)) >= 0;
    public bool GetTypeIdByName(string uniqueKey, out int index) =>
        (index = slots.FindIndex(slot => slot.element.name == uniqueKey)) >= 0;

    public InventorySlot GetSlot(int index) => slots[index];
    public bool GetSlot(InventoryElement element, [NotNullWhen(true)] out InventorySlot? slot) =>
        Slot(slots.IndexOf(element), out slot);
    public bool GetSlot(string name, [NotNullWhen(true)] out InventorySlot? slot) =>
        Slot(slots.FindIndex(one => one.element.name == name), out slot);

    /// <summary>Finds the item's slot if it is of exactly this class: <c>GetSlot(pickaxe, out EquipmentItemSlot?
    /// owned)</c>.</summary>
    public bool GetSlot<T>(InventoryElement element, [NotNullWhen(true)] out T? slot) where T : InventorySlot =>
        slots.TryGet(element, out slot);

    public bool GetSlot<T>(string name, [NotNullWhen(true)] out T? slot) where T : InventorySlot
    {
        slot = (T?)slots.Find(one => one.element.name == name && one.GetType() == typeof(T));
        return slot is not null;
    }

    public InventorySlot? FindSlot(Predicate<InventorySlot> predicate) => slots.Find(predicate);
    public List<InventorySlot> GetSlots() => slots;
    public int GetSlotsCount() => slots.Count;

    public int GetFreeSlotsCount() => capacity - slots.Count;
    public bool HasFreeSlot() => slots.Count < capacity;
    public bool HasSlotOrFreeSlot(InventoryElement element) => HasSlot(element) || HasFreeSlot();
    public int GetSlotsItemsCount() => Total(null);
    public bool IsFulled() => GetSlotsItemsCount() >= MaxItems;

    public bool CanAddElement(InventoryElement? element) =>
        element is not null && HasSlotOrFreeSlot(element) && !IsFulled()
            && constraints.TrueForAll(one => one.CanAddElement(this, element));

    /// <summary>Returns true if the bag holds everything in the collection, for example to pay a price.</summary>
    public bool Has(InventoryCollection collection) => !TryGetFirstDeficitResource(collection, out _);

    /// <summary>Returns how many of the items in the collection the bag holds in full.</summary>
    public int HasCount(InventoryCollection collection)
    {
        int count = 0;
        foreach (var slot in collection)
            if (Has(slot.element, slot.amount))
                count++;
        return count;
    }

    /// <summary>Finds the first item in the collection of which the bag doesn't hold enough.</summary>
    public bool TryGetFirstDeficitResource(InventoryCollection collection, [NotNullWhen(true)] out InventorySlot? slot)
    {
        slot = collection.GetSlots().Find(one => !Has(one.element, one.amount));
        return slot is not null;
    }

    /// <summary>Returns true if the bag holds at least one piece of any item in the collection. With
    /// <paramref name="useSlotCount"/>, it must hold this percentage of the item's amount in the collection, limited by
    /// the minimum and the maximum.</summary>
    public bool HasAnyResource(InventoryCollection collection, bool useSlotCount, float percentSlotCount,
        int minClamp, int maxClamp)
    {
        foreach (var slot in collection)
            if (Has(slot.element, useSlotCount ? Share(slot.amount, percentSlotCount, minClamp, maxClamp) : 1))
                return true;
        return false;
    }

    // Methods that change the contents of the bag

    /// <summary>Returns false, and logs a warning, if the bag is full or doesn't accept the item.</summary>
    public bool Add(InventoryElement? element, int amount, string place = "")
    {
        if (!CanAddElement(element))
        {
            if (element is not null)
                Log.Warning($"PlayerInventory.Add() dont add element {element.name}. Inventory is full.", element);
            return false;
        }
        if (GetSlot(element!, out var slot))
            SetAmount(element!, slot.amount + amount, place);
        else
            Take(new InventorySlot(element!, amount), place);
        return true;
    }

    /// <summary>Adds a slot that stores more than an amount, such as the tier of a tool. If the bag already has the
    /// item, only its amount increases. Returns false if there is no room for the slot.</summary>
    public bool Add(InventorySlot slot, string place = "")
    {
        if (GetSlot(slot.element, out var own))
            SetAmount(slot.element, own.amount + slot.amount, place);
        else if (HasFreeSlot())
            Take(slot, place);
        else
            return false;
        return true;
    }

    /// <summary>Changes the amount of an item that the bag already has. At 0, the item is removed.</summary>
    public void SetAmount(InventoryElement element, int value, string place = "")
    {
        if (!GetSlot(element, out var slot))
            return;
        int old = slot.amount;
        slot.amount = value;
        if (value <= 0)
        {
            slots.Remove(slot);
            slot.OnRemoveSlot(InventoryHost);
        }
        TrackChange(slot, old, value, place);
    }

    /// <summary>Removes at most as many pieces as there are. Returns true even if there were too few, so check
    /// <see cref="Has(InventoryElement, int)"/> before a payment.</summary>
    public bool Remove(InventoryElement element, int amount, string place = "")
    {
        if (!GetSlot(element, out var slot))
            return false;
        SetAmount(element, slot.amount - amount, place);
        return true;
    }

    public void Remove(InventoryCollection collection)
    {
        foreach (var slot in collection)
            Remove(slot.element, slot.amount);
    }

    /// <summary>Removes all pieces of the item. Listeners are called before its slot leaves the bag.</summary>
    public bool RemoveSlot(InventoryElement element, string place = "")
    {
        if (!GetSlot(element, out var slot))
            return false;
        TrackChange(slot, slot.amount, 0, place);
        slots.Remove(slot);
        slot.OnRemoveSlot(InventoryHost);
        return true;
    }

    public void RemoveAllByName(string uniqueKey, string place = "")
    {
        if (GetSlot(uniqueKey, out var slot))
            SetAmount(slot.element, 0, place);
    }

    public void Clear()
    {
        slots.Clear();
        OnChanged?.Invoke();
    }

    /// <summary>Makes the item stand for this kind of money in the player's wallet.</summary>
    public InventoryCurrencyValletSync SetSyncCurrency(InventoryElement element, MoneyType moneyType) =>
        new(this, User.GetData(), element, moneyType);

    void Take(InventorySlot slot, string place)
    {
        slots.Add(slot);
        TrackChange(slot, 0, slot.amount, place);
        slot.OnAddSlot(InventoryHost);
    }

    void TrackChange(InventorySlot slot, int oldAmount, int newAmount, string place)
    {
        OnChanged?.Invoke();
        OnSlotChanged?.Invoke(new ChangeArgs(slot, slot.element,
            oldAmount >= newAmount ? ChangeType.Remove : ChangeType.Add, place, oldAmount, newAmount));
    }

    bool Slot(int index, [NotNullWhen(true)] out InventorySlot? slot)
    {
        slot = index < 0 ? null : slots[index];
        return slot is not null;
    }

    int Total(InventoryElement? only)
    {
        int total = 0;
        foreach (var slot in slots)
            if (only is null || ReferenceEquals(slot.element, only))
                total += slot.amount;
        return total;
    }

    static int Share(int amount, float percent, int min, int max)
    {
        if (percent != 100)
            amount = (int)MathF.Floor(amount / 100f * percent);
        if (amount < 0)
            amount = 1;
        return amount < min ? min : Math.Min(amount, max);
    }
}
