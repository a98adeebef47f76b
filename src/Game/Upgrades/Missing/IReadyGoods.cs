using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Holds finished items until the player collects them, such as a craft table.</summary>
public interface IReadyGoods
{
    /// <summary>Returns how many finished pieces of an item wait here and fit in the bag.</summary>
    int CountReady(InventoryElement item);

    void Collect(InventoryElement item);
}
