using System.Diagnostics.CodeAnalysis;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Inventory.Hud;

/// <summary>A grid of items and their amounts, for example of everything found on a journey. The component is on the
/// object that holds the slots.</summary>
public sealed class UIResourceSlots : Component
{
    readonly List<UIResourceSlot> slots = [];

    public required Template slotTemplate;
    public required GridLayout gridLayout;

    /// <summary>The number of visible slots.</summary>
    public int SlotsCount
    {
        get
        {
            int count = 0;
            foreach (var slot in slots)
                if (slot.sceneObject.ActiveSelf)
                    count++;
            return count;
        }
    }

    /// <summary>Adds slots for the items, or updates the slots that have the same key. With
    /// <paramref name="needClear"/>, all former slots are removed first.</summary>
    public void UpdateSlots(List<UIResourceSlot.UIResourceSlotInfo> infos, Vector2 gridSpacing, bool needClear)
    {
        gridLayout.spacing = gridSpacing;
        if (needClear)
            Clear();
        foreach (var info in infos)
        {
            if (!IsHasSlotFromKey(info.key, out var slot))
                slots.Add(slot = slotTemplate.Spawn(transform).Get<UIResourceSlot>()!);
            slot.SetInfo(info, useFormat: true);
        }
    }

    public void Clear()
    {
        foreach (var slot in slots)
        {
            slot.sceneObject.SetActive(false);
            slot.sceneObject.Destroy();
        }
        slots.Clear();
    }

    public bool IsHasSlotFromKey(string key, [NotNullWhen(true)] out UIResourceSlot? slot) =>
        (slot = slots.Find(one => one.Info?.key == key)) is not null;
}
