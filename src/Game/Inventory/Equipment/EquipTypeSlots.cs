namespace Dunefall.Game.Inventory.Equipment;

/// <summary>The items that are worn in one place of the body, and the tags that keep this place locked.</summary>
public sealed class EquipTypeSlots
{
    public EquipmentItemType Type;
    public readonly List<string> LockTags = [];
    public readonly List<EquipmentItemSlot> AddedEquipment = [];

    public bool IsLocked => LockTags.Count > 0;

    public void Add(EquipmentItemSlot slot)
    {
        if (!AddedEquipment.Contains(slot))
            AddedEquipment.Add(slot);
    }

    public void Remove(EquipmentItemSlot slot) => AddedEquipment.Remove(slot);

    public void SetLock(bool state, string tag)
    {
        if (!state)
            LockTags.Remove(tag);
        else if (!LockTags.Contains(tag))
            LockTags.Add(tag);
    }
}
