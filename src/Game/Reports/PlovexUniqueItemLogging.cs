using System;
using System.Collections.Generic;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Reports;

/// Reports each tool, garment and other rare thing that the player gets or loses, at once.
public sealed class PlovexUniqueItemLogging : PlayerReports
{
    readonly List<InventoryElement> logsData = [];
    CharacterInventoryCollection? bag;

    /// Besides tools and garments.
    public InventoryElement[] uniqueItems = [];

    protected override void OnStart()
    {
        foreach (var element in DiNodeExternal.Get<InventoryRoot>()?.elements ?? [])
            if (element is EquipmentItem || Array.IndexOf(uniqueItems, element) >= 0)
                logsData.Add(element);
        if (DiNodeExternal.TryGet(CharacterInventory.PlayerCollection, out bag))
            bag.OnSlotChanged += Report;
    }

    protected override void OnDestroy()
    {
        if (bag is not null)
            bag.OnSlotChanged -= Report;
        base.OnDestroy();
    }

    void Report(ChangeArgs change)
    {
        if (!logsData.Contains(change.element))
            return;
        bool isGained = change.type == ChangeType.Add;
        string name = NameOf(change.element.name), place = PlaceOf(change.place);
        int owned = change.newAmount + (isGained ? -1 : 1);
        Tell($"{(isGained ? "income" : "outcome")} unique item: {name}, {owned}, {place}");
        if (isGained)
            Plovex.trackItem(name, owned, place, Plovex.ItemSource.Free);
        else
            Plovex.trackItemLoss(name, owned, place, Plovex.ItemSource.Free);
    }
}
