using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>Makes items out of others, such as a machine or the craft table.</summary>
public interface IMaker
{
    /// <summary>Returns an ingredient of which the given bag doesn't hold enough to make at least
    /// <paramref name="count"/> pieces of a product. Returns null if nothing is missing, or if the product is finished
    /// or being made.</summary>
    InventoryElement? FindMissing(InventoryElement product, int count, IInventory bag);

    /// <summary>Returns how many pieces of an ingredient are needed to make at least <paramref name="count"/> pieces of
    /// a product.</summary>
    int CountIngredient(InventoryElement ingredient, InventoryElement product, int count);

    /// <summary>Returns how many pieces of a product wait here or will be made of what the hero has already
    /// brought.</summary>
    int CountComing(InventoryElement product);
}
