using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>The board of an upgrade panel. It keeps one line for each item of the price.</summary>
public sealed class UP_ResourcesPanel : Component
{
    readonly List<UP_ResourceSlot> slots = [];

    /// <summary>Parent of the lines.</summary>
    public required Transform Content;

    /// <summary>Template for a line, with a <see cref="UP_ResourceSlot"/>.</summary>
    public required Template Slot;

    /// <summary>Shows "12/20" in place of "20".</summary>
    public bool showHasItems;

    /// <summary>Keeps at least <see cref="minSlotCount"/> lines. Lines that the price doesn't need keep their last
    /// content.</summary>
    public bool useMinSlotsCount = true;
    public int minSlotCount;

    public int SlotsCount => slots.Count;

    public UP_ResourceSlot GetSlot(int index) => slots[index];

    public void UpdateContent(IInventory recipeCollection, IInventory hasCollection)
    {
        var price = recipeCollection.GetSlots();
        var owned = hasCollection.GetSlots();
        int count = useMinSlotsCount ? Math.Max(price.Count, minSlotCount) : price.Count;
        for (int i = 0; i < count; i++)
        {
            if (i == slots.Count)
                CreateSlot();
            slots[i].sceneObject.SetActive(true);
            if (i >= price.Count)
                continue;
            var item = (CommonItem)price[i].element;
            slots[i].UpdateSlot(item.icon, item.displayName, price[i].amount, item, showHasItems,
                showHasItems ? Amount(owned, item) : null);
        }
        while (slots.Count > count)
            RemoveSlot(slots[^1]);
    }

    public void Search(Button pressed) => UP_ResourceSlot.Search(slots, pressed);

    public UP_ResourceSlot CreateSlot()
    {
        var slot = Slot.Spawn(Content).Get<UP_ResourceSlot>()!;
        slots.Add(slot);
        return slot;
    }

    public void RemoveSlot(UP_ResourceSlot slot)
    {
        slots.Remove(slot);
        slot.sceneObject.SetActive(false);
        slot.sceneObject.Destroy();
    }

    static int Amount(List<InventorySlot> owned, InventoryElement item)
    {
        foreach (var slot in owned)
            if (slot.element == item)
                return slot.amount;
        return 0;
    }
}
