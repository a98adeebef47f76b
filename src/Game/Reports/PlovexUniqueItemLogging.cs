using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Reports;

/// <summary>Reports tools, clothes and other rare items as soon as the player gains or loses one.</summary>
public sealed class PlovexUniqueItemLogging : BagReports
{
    /// <summary>Items that are reported in addition to tools and clothes.</summary>
    public InventoryElement[] uniqueItems = [];

    protected override void Note(ChangeArgs change)
    {
        if (change.element is not EquipmentItem && Array.IndexOf(uniqueItems, change.element) < 0)
            return;
        bool isGained = change.type == ChangeType.Add;
        string name = NameOf(change.element.name);
        string place = PlaceOf(change.place);
        int owned = change.newAmount + (isGained ? -1 : 1);
        Tell($"{(isGained ? "income" : "outcome")} unique item: {name}, {owned}, {place}");
        if (isGained)
            Plovex.trackItem(name, owned, place, Plovex.ItemSource.Free);
        else
            Plovex.trackItemLoss(name, owned, place, Plovex.ItemSource.Free);
    }
}
