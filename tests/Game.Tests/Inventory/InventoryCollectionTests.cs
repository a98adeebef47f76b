/*
 * Checks InventoryCollection, a list of slots that pair an item with an amount, from adding and
 * removing to saving and loading. The static items and root are shared by the tests, which leave
 * them unchanged and build their own collections. Saves refer to an item by its name, so loading
 * needs root to turn the key back into the item.
 */
using System.Linq;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class InventoryCollectionTests : OnStage
{
    static readonly CommonItem wood = new() { name = "Wood" };
    static readonly CommonItem sand = new() { name = "Sand" };
    static readonly CommonItem stone = new() { name = "Stone" };
    static readonly InventoryRoot root = new() { elements = [wood, sand, stone] };

    [Fact]
    public void Amounts_of_an_item_are_added_up_and_every_change_is_reported()
    {
        var told = new List<string>();
        var price = new InventoryCollection();
        price.OnItemAdded += slot => told.Add("added " + slot.amount);
        price.OnChanged += () => told.Add("changed");
        price.Add(wood, 5);
        price.Add(wood, 3);
        Assert.Equal(["added 5", "changed", "added 8", "changed"], told);
        Assert.Equal(1, price.GetSlotsCount());
    }

    [Fact]
    public void Asking_for_a_missing_item_or_removing_too_many_pieces_leaves_a_slot_behind()
    {
        var price = new InventoryCollection { { wood, 4 } };
        Assert.Equal((0, 1), (price.GetElementsCount(sand), price.GetSlotsCount()));
        // The tuple is evaluated from left to right, so the count already includes the empty slot
        // that Get has created; GetElementsCount creates none. Remove then goes below zero, 4 - 10
        // = -6, and RemoveEmptySlots drops the 0 of sand but keeps the -6.
        Assert.Equal((0, 2), (price.Get(sand), price.GetSlotsCount()));
        Assert.True(price.Remove(wood, 10));
        Assert.Empty(price.GetSaveArray());
        price.RemoveEmptySlots();
        Assert.Equal("Wood:-6, ", price.ToString());
    }

    [Fact]
    public void An_added_slot_is_not_merged_with_the_former_one_of_the_same_item()
    {
        var price = new InventoryCollection { { wood, 4 } };
        // Adding a whole slot appends it. Has looks at the first slot of wood, whose 4 pieces are
        // too few, whereas GetTotalCount sums up both.
        price.Add(new InventorySlot(wood, 6));
        Assert.False(price.Has(wood, 5));
        Assert.Equal(10, price.GetTotalCount());
        price.SortFromMaxToMin();
        Assert.Equal(6, price[0].amount);
    }

    [Fact]
    public void A_clone_shares_the_amounts_of_the_original_but_not_its_list()
    {
        var price = new InventoryCollection { { wood, 4 } };
        // The clone has a list of its own but holds the same slot objects: the extra wood reaches
        // price, the new slot for sand doesn't.
        var clone = price.Clone();
        clone.Add(wood, 1);
        clone.Add(sand, 1);
        Assert.Equal("Wood:5, ", price.ToString());
        Assert.False(price.IsEqualWithResourceTypes(clone));
    }

    [Fact]
    public void A_saved_collection_is_loaded_without_items_that_were_used_up()
    {
        var saved = new InventoryCollection { { sand, 7 }, { wood, 0 }, { stone, -2 } }.GetSaveArray();
        Assert.Equal("""{"uniqueKey":"Sand","amount":7}""", saved.Single().slotDataJson);
        // This name is part of the save format and differs from the namespaces in the code, so it
        // has to survive when classes are moved or renamed.
        Assert.StartsWith("Core.InventorySystem.InventorySlot,", saved[0].slotTypeName);
        var loaded = new InventoryCollection();
        loaded.SetSaveArray(saved, root);
        Assert.Equal("Sand:7, ", loaded.ToString());
    }

    [Theory]
    [InlineData("System.IO.FileStream, System.Runtime", """{"uniqueKey":"Sand","amount":7}""")]
    [InlineData("", """{"uniqueKey":"Sand","amount":7}""")]
    [InlineData("Core.InventorySystem.InventorySlot, X", "not json")]
    [InlineData("Core.InventorySystem.InventorySlot, X", """{"uniqueKey":"Sand","amount":"many"}""")]
    [InlineData("Core.InventorySystem.InventorySlot, X", """{"uniqueKey":"Gone","amount":7}""")]
    public void An_unreadable_item_in_a_save_is_logged_and_the_others_are_loaded(string kind, string data)
    {
        var loaded = new InventoryCollection();
        // The broken entry comes first, so loading must carry on behind it. It fails by its type
        // name, its JSON, the type of its amount or a key that root doesn't know.
        loaded.SetSaveArray([new()
        {
            slotTypeName = kind, slotDataJson = data
        }, .. new InventoryCollection { { wood, 3 } }.GetSaveArray()], root);
        Assert.Equal("Wood:3, ", loaded.ToString());
        Assert.Single(stage.Problems);
    }
}
