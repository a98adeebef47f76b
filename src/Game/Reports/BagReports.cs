using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Reports;

/// <summary>Reports what comes into the player's bag and what leaves it.</summary>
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
