using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Holds items: a bag, a price, a recipe. The place names where a change comes from, for those who report
/// it.</summary>
public interface IInventory
{
    bool Add(InventoryElement element, int count, string place);
    bool Remove(InventoryElement element, int count, string place);
    bool Has(InventoryElement element, int count);
    bool Add(InventorySlot slot, string place);

    /// <summary>The item's slot, when it is of exactly that class.</summary>
    bool GetSlot<T>(InventoryElement element, [NotNullWhen(true)] out T? slot) where T : InventorySlot;

    /// <summary>The live list.</summary>
    List<InventorySlot> GetSlots();
}
