using Dunefall.Engine.Running;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Keeps track of what a character wears: one item of each type, such as a tool or a pair of boots. An
/// <see cref="ItemSwapInstruction"/> replaces a tool for a while and then brings the former one back.</summary>
public sealed partial class CharacterEquipment : Component
{
    /// <summary>Items that had to make way for a while and will be put on again.</summary>
    readonly List<EquipmentItemSlot> cache = [];

    /// <summary>Items that are worn only for a while.</summary>
    readonly List<EquipmentItemSlot> pushed = [];

    /// <summary>One entry for each type of item. Entries are created on demand, so a scene only lists types that are
    /// locked from the start.</summary>
    public List<EquipTypeSlots> equipSlots = [];

    /// <summary>Raised when an item has been put on. The second argument is true if another item was taken off for
    /// it.</summary>
    public event Action<EquipmentItemSlot, bool>? OnEquipmentAdded;
    public event Action<EquipmentItemSlot>? OnEquipmentRemoved;

    /// <summary>Raised after each of the other two events.</summary>
    public event Action? OnEquipmentChanged;

    public List<EquipmentItemSlot> AllSlots
    {
        get
        {
            var all = new List<EquipmentItemSlot>();
            foreach (var place in equipSlots)
                all.AddRange(place.AddedEquipment);
            return all;
        }
    }

    /// <summary>The items that the character will wear once everything that had to make way for a while is
    /// back.</summary>
    public List<EquipmentItemSlot> LastingSlots
    {
        get
        {
            var lasting = AllSlots;
            lasting.RemoveAll(pushed.Contains);
            lasting.AddRange(cache);
            return lasting;
        }
    }

    /// <summary>Returns null if nothing of this type is worn.</summary>
    public EquipmentItemSlot? GetSlot(EquipmentItemType type)
    {
        foreach (var place in equipSlots)
            if (place.Type == type && place.AddedEquipment.Count > 0)
                return place.AddedEquipment[0];
        return null;
    }

    /// <summary>Returns null if the item isn't worn.</summary>
    public EquipmentItemSlot? GetSlot(EquipmentItem item)
    {
        foreach (var place in equipSlots)
            foreach (var slot in place.AddedEquipment)
                if (ReferenceEquals(slot.Data, item))
                    return slot;
        return null;
    }

    public bool HasSlot(EquipmentItem item) => GetSlot(item) is not null;

    public bool HasSlot(Predicate<EquipmentItem> predicate)
    {
        foreach (var place in equipSlots)
            foreach (var slot in place.AddedEquipment)
                if (predicate(slot.Data))
                    return true;
        return false;
    }

    public EquipmentItemSlot? GetCachedSlot(EquipmentItemType type) => cache.Find(slot => slot.Data.type == type);

    /// <summary>Returns true if the type is locked, or if its item is worn only for a while.</summary>
    public bool IsInUse(EquipmentItemType type) =>
        IsSlotLocked(type) || (GetSlot(type) is { } worn && pushed.Contains(worn));

    public bool IsSlotLocked(EquipmentItemType type) => Place(type).IsLocked;

    /// <summary>Locks or unlocks a type of item. A type stays locked until its last lock tag has been
    /// removed.</summary>
    public void SetSlotLock(EquipmentItemType type, bool state, string lockTag) => Place(type).SetLock(state, lockTag);

    /// <summary>Puts an item on and takes off the former one of the same type. If the type is locked, nothing happens
    /// unless <paramref name="forceWear"/> is true.</summary>
    public void WearEquipment(EquipmentItemSlot slot, bool forceWear = false)
    {
        if (slot.element is null)
        {
            Log.Error("The slot is empty, so there is nothing to put on", this);
            return;
        }
        var item = slot.Data;
        if (!forceWear && IsRefused(item.type))
            return;
        var former = AllSlots.Find(worn => ReferenceEquals(worn.Data, item)
            ? worn.TierLevel <= slot.TierLevel
            : worn.Data.type == item.type);
        if (former is not null)
            RemoveEquipment(former.Data);
        slot.OnWear();
        item.Activate(sceneObject);
        Place(item.type).Add(slot);
        OnEquipmentAdded?.Invoke(slot, former is not null);
        OnEquipmentChanged?.Invoke();
    }

    /// <summary>Puts on an item that isn't in any bag. Such an item has no effects on the character.</summary>
    public void WearEquipment(EquipmentItem item, int level)
    {
        var slot = new EquipmentItemSlot(item);
        slot.SetLevel(level);
        WearEquipment(slot);
    }

    public void RemoveEquipment(EquipmentItem item)
    {
        if (GetSlot(item) is { } slot)
            RemoveEquipment(slot);
    }

    /// <summary>Takes an item off. It stays in the bag.</summary>
    public void RemoveEquipment(EquipmentItemSlot slot)
    {
        if (!Place(slot.Data.type).AddedEquipment.Contains(slot))
            return;
        slot.OnUnwear();
        slot.Data.Deactivate(sceneObject);
        Place(slot.Data.type).Remove(slot);
        pushed.Remove(slot);
        OnEquipmentRemoved?.Invoke(slot);
        OnEquipmentChanged?.Invoke();
    }

    /// <summary>Puts an item on until <see cref="PopEquipment"/> brings the former one back. Returns false if nothing
    /// changed.</summary>
    public bool PushEquipment(EquipmentItemSlot slot, bool forcePush = false)
    {
        var current = GetSlot(slot.Data.type);
        if (ReferenceEquals(current, slot) || (!forcePush && IsRefused(slot.Data.type)))
            return false;
        if (current is not null)
        {
            RemoveEquipment(current);
            cache.Add(current);
        }
        WearEquipment(slot);
        if (ReferenceEquals(GetSlot(slot.Data.type), slot))
            pushed.Add(slot);
        return current is not null || pushed.Contains(slot);
    }

    public void PopEquipment(EquipmentItem item)
    {
        var cached = GetCachedSlot(item.type);
        var current = GetSlot(item.type);
        Forget(item.type);
        if (current is not null && ReferenceEquals(cached, current))
            return;
        if (current is not null)
            RemoveEquipment(current);
        if (cached is not null)
            WearEquipment(cached);
    }

    void Forget(EquipmentItemType type) => cache.RemoveAll(slot => slot.Data.type == type);

    bool IsRefused(EquipmentItemType type)
    {
        if (IsSlotLocked(type))
            Log.Warning($"The place for a {type} is locked, so what is there stays", this);
        return IsSlotLocked(type);
    }

    EquipTypeSlots Place(EquipmentItemType type)
    {
        foreach (var place in equipSlots)
            if (place.Type == type)
                return place;
        equipSlots.Add(new EquipTypeSlots { Type = type });
        return equipSlots[^1];
    }
}
