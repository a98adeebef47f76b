using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Reports;

/// <summary>Reports everything that enters or leaves the hero's bag.</summary>
public abstract class BagReports : PlayerReports
{
    CharacterInventoryCollection? bag;

    protected override void OnStart()
    {
        if (DiNodeExternal.TryGet(CharacterInventory.PlayerCollection, out bag))
            bag.OnSlotChanged += Note;
    }

    protected override void OnDestroy()
    {
        if (bag is not null)
            bag.OnSlotChanged -= Note;
        base.OnDestroy();
    }

    protected abstract void Note(ChangeArgs change);
}
