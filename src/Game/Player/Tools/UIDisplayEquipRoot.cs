using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Tools;

/// <summary>Shows the hero's tools as a row of tiles on the screen.</summary>
public sealed class UIDisplayEquipRoot : UIElement
{
    readonly Dictionary<EquipmentItem, UIDisplayEquipSlot> slots = [];
    CharacterEquipment equip = null!;
    CharacterInventory inventory = null!;

    /// <summary>Shows only what the hero wears or holds. If false, shows everything in his bag.</summary>
    public bool displayEquiped;

    /// <summary>Types of items that get a tile. If the list is empty, all types do.</summary>
    public EquipmentItemType[] typesToDisplay = [];

    /// <summary>Parent of the tiles, in their order on the screen.</summary>
    public required Transform slotsParent;

    /// <summary>Tile for items that don't bring one of their own.</summary>
    public required Template equipSlotTemplate;

    protected override void OnCreate()
    {
        equip = DiNodeExternal.Get<CharacterEquipment>()!;
        inventory = DiNodeExternal.Get<CharacterInventory>()!;
        if (displayEquiped)
        {
            equip.OnEquipmentAdded += OnWorn;
            equip.OnEquipmentRemoved += HideSlot;
            equip.AllSlots.ForEach(AddSlot);
            return;
        }
        inventory.Collection.OnSlotChanged += OnSlotChanged;
        foreach (var slot in inventory.Collection.GetSlots())
            if (slot is EquipmentItemSlot tool)
                AddSlot(tool);
    }

    protected override void OnDestroy()
    {
        equip.OnEquipmentAdded -= OnWorn;
        equip.OnEquipmentRemoved -= HideSlot;
        inventory.Collection.OnSlotChanged -= OnSlotChanged;
    }

    /// <summary>Shows or hides the tile of an item. With <paramref name="lockSlot"/>, a hidden tile stays hidden
    /// whatever happens to the item.</summary>
    public void SetSlotState(EquipmentItem item, bool state, bool instant, bool lockSlot)
    {
        if (!slots.TryGetValue(item, out var tile))
            return;
        if (instant)
            tile.SetActive(state);
        else if (state)
            tile.Show();
        else
            tile.Hide();
        tile.LockShow = lockSlot;
    }

    void OnWorn(EquipmentItemSlot slot, bool replaced) => CreateOrUpdateSlot(slot);

    void OnSlotChanged(ChangeArgs change)
    {
        if (change.slot is not EquipmentItemSlot tool)
            return;
        if (change.type == ChangeType.Remove)
            HideSlot(tool);
        else
            CreateOrUpdateSlot(tool);
    }

    void CreateOrUpdateSlot(EquipmentItemSlot slot)
    {
        if (!slots.TryGetValue(slot.Data, out var tile))
        {
            AddSlot(slot);
            return;
        }
        tile.Show();
        tile.Follow(slot);
        UpdateOverrideInfoItem(slot);
    }

    void AddSlot(EquipmentItemSlot slot)
    {
        var item = slot.Data;
        if ((typesToDisplay.Length > 0 && System.Array.IndexOf(typesToDisplay, item.type) < 0)
            || slots.ContainsKey(item))
            return;
        int place = GetSlotOrder(item);
        var tile = GetSlotTemplate(slot).Spawn(slotsParent).Get<UIDisplayEquipSlot>()!;
        tile.transform.SiblingIndex = place;
        slots.Add(item, tile);
        tile.OnLevelUp += UpdateOverrideInfoItem;
        tile.Follow(slot);
        UpdateOverrideInfoItem(slot);
    }

    void HideSlot(EquipmentItemSlot slot)
    {
        if (slots.TryGetValue(slot.Data, out var tile))
            tile.Hide();
    }

    /// <summary>Returns the place for a new tile. Tiles with a higher order come first, and a new one comes after its
    /// equals.</summary>
    int GetSlotOrder(EquipmentItem item)
    {
        float order = OrderOf(item);
        int place = 0;
        foreach (var child in slotsParent.Children)
        {
            if (child.sceneObject.Get<UIDisplayEquipSlot>() is { } tile && OrderOf(tile.EquipmentItem) < order)
                return place;
            place++;
        }
        return place;
    }

    static float OrderOf(EquipmentItem item) => item.GetMagnitude(0, VariableMagnitude.DisplayEquipSlotOrder);

    Template GetSlotTemplate(EquipmentItemSlot slot) =>
        slot.TryFindTemplate<UIDisplayEquipSlot>(out var own) ? own : equipSlotTemplate;

    /// <summary>Updates the tile that shows this item's level in place of its own.</summary>
    void UpdateOverrideInfoItem(EquipmentItemSlot slot)
    {
        foreach (var tile in slots.Values)
            if (tile.OverrideLevelInfo == slot.Data)
            {
                tile.UpdateInfo(tile.EquipmentItem, slot.TierLevel);
                return;
            }
    }
}
