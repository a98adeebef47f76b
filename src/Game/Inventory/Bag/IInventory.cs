using System.Diagnostics.CodeAnalysis;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Holds items: a bag, a price or a recipe. The <c>place</c> of a change says where it comes from, for
/// reports.</summary>
public interface IInventory
{
    bool Add(InventoryElement element, int count, string place);
    bool Remove(InventoryElement element, int count, string place);
    bool Has(InventoryElement element, int count);
    bool Add(InventorySlot slot, string place);

    /// <summary>Finds the item's slot if it is of exactly this class.</summary>
    bool GetSlot<T>(InventoryElement element, [NotNullWhen(true)] out T? slot) where T : InventorySlot;

    /// <summary>Returns the inventory's own list, not a copy.</summary>
    List<InventorySlot> GetSlots();
}
