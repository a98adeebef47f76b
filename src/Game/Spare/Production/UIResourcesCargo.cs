using Dunefall.Engine.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;

namespace Dunefall.Game.Spare.Production;

/// <summary>Lists everything on a pile that can hold several kinds of items. The list is hidden while the pile is
/// empty.</summary>
public sealed class UIResourcesCargo : Component
{
    readonly List<UIResourcesCargoSlot> slots = [];

    public required ResourcesCargo resourcesCargo;
    public required SceneObject canvas;
    public required SceneObject parentSlots;
    public required Template slotTemplate;

    protected override void OnCreate()
    {
        UpdateContent();
        resourcesCargo.onResourceAdded += UpdateContent;
        resourcesCargo.onElementRemoved += UpdateContent;
        resourcesCargo.onSlotsChanges += UpdateContent;
    }

    public void SetEnable(bool enable) => canvas.SetActive(enable);

    public void UpdateContent()
    {
        SetEnable(resourcesCargo.count > 0);
        RemoveUsed();
        foreach (var one in resourcesCargo.ResourcesObjects ?? ResourcesCargo.Nothing)
            if (one != null)
                AddFirstSlot(one!.Data, one.Data.icon);
        foreach (var slot in slots)
            slot.SetData(slot.Item!, slot.Item!.DefaultIcon, resourcesCargo.GetItemCount(slot.Item));
    }

    /// <summary>Removes items from the list that don't lie on the pile any more.</summary>
    public void RemoveUsed()
    {
        for (int i = slots.Count - 1; i >= 0; i--)
            if (resourcesCargo.GetItemCount(slots[i].Item!) == 0)
            {
                slots[i].sceneObject.Destroy();
                slots.RemoveAt(i);
            }
    }

    /// <summary>Adds an item to the list, unless it is already there.</summary>
    public void AddFirstSlot(CommonItem item, Sprite? icon)
    {
        if (slots.Exists(slot => slot.Item == item))
            return;
        SetEnable(true);
        var slot = slotTemplate.Spawn(parentSlots.transform).Get<UIResourcesCargoSlot>()!;
        slot.SetData(item, icon, 0);
        slot.fillProgress.fillAmount = 0;
        slots.Add(slot);
    }
}
