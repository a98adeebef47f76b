using Dunefall.Engine.Running;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>A place on the body that shows an item, such as the hand, the back or the head. For garments that are
/// rigged to the figure's own bones, the holder is the figure itself.</summary>
public sealed class EquipmentViewSlot
{
    /// <summary>An additional place for items that name it in <see cref="EquipmentItem.viewSlotTag"/>.</summary>
    public readonly record struct SlotData(string SlotTag, Transform Holder);

    public required EquipmentItemType slotType;
    public required Transform holder;
    public List<SlotData> AdditionalSlots = [];

    /// <summary>Shows the item that was last put on here.</summary>
    public EquipmentView? Instance { get; private set; }

    /// <summary>The item that was last put on here.</summary>
    public EquipmentItemSlot? ItemSlot { get; private set; }

    public void SetView(EquipmentItemSlot slot)
    {
        var item = slot.Data;
        ItemSlot = slot;
        Instance = new EquipmentView(item, HolderOf(item));
        if (slot.TryFindTemplate<EquipView>(out var template))
            Instance.CreateView(template);
        else
            Log.Error($"{item.name} has no model for the slot {slotType}, so it stays invisible", item);
    }

    Transform HolderOf(EquipmentItem item)
    {
        if (item.viewSlotTag == "")
            return holder;
        foreach (var socket in AdditionalSlots)
            if (socket.SlotTag == item.viewSlotTag)
                return socket.Holder;
        Log.Error($"{item.name} asks for a slot that isn't there and gets the usual one", item);
        return holder;
    }
}
