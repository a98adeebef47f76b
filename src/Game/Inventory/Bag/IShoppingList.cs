using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Knows what the hero has to have with him for what the story asks of him now.</summary>
public interface IShoppingList
{
    /// <summary>How many in all, however many he has.</summary>
    int Needs(InventoryElement item);
}
