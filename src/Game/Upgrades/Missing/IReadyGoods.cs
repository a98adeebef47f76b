using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Keeps what is finished until the player collects it, such as a craft table.</summary>
public interface IReadyGoods
{
    /// <summary>How many pieces of an item wait here and find room in the bag.</summary>
    int CountReady(InventoryElement item);

    void Collect(InventoryElement item);
}
