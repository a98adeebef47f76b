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

    /// <summary>Returns for how many seconds the hero has to wait for <paramref name="count"/> pieces of a product, or
    /// for all that are being made if these are fewer. Returns 0 if none is being made.</summary>
    float SecondsToWait(InventoryElement product, int count);
}
