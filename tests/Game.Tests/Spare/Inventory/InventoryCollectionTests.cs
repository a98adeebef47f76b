/*
 * Checks that the serialized collection refuses to remove more than it holds and merges equal
 * items into one count.
 */
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Spare.Inventory.Bag;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Inventory;

public sealed class InventoryCollectionTests : OnStage
{
    static readonly CommonItem wood = new() { name = "Wood" };
    static readonly CommonItem sand = new() { name = "Sand" };
    static readonly CommonItem stone = new() { name = "Stone" };
    static readonly InventoryRoot root = new() { elements = [wood, sand, stone] };

    [Fact]
    public void A_collection_without_events_never_gives_more_than_it_has()
    {
        var stock = new InventoryCollectionSerialized();
        stock.Add(wood, 4);
        // A refused removal must take nothing at all: 4 less 3 plus 6 gives 7, which would fail if
        // part of the 5 had gone.
        Assert.False(stock.Remove(wood, 5));
        Assert.True(stock.Remove(wood, 3));
        stock.Add(new InventorySlot(wood, 6));
        Assert.Equal("Wood:7, ", stock.ToCollection().ToString());
    }
}
