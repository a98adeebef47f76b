using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Makes a lent tool as good as the one that the hero owns, for one of the tool's numbers.</summary>
public sealed class CopyMagnitudeValueFromEquipmentInInventory : MagnitudeModificator
{
    public required EquipmentItem owned;

    public override float Calculate(int level, object owner)
    {
        if (owner is not EquipmentItem item)
            return base.Calculate(level, owner);
        var bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection);
        return bag is not null && bag.GetSlot(owned, out EquipmentItemSlot? slot)
            ? slot.GetMagnitude(variableMagnitude)
            : item.GetMagnitude(level, variableMagnitude, useModificators: false);
    }
}
