using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Pools;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class ItemTests : OnStage
{
    sealed class PickUp : Component, IPickUpResource
    {
        public CommonItem resourceType => null!;
        public int resourceAmount { get; set; }
        public void TweenTo(IResourceRecipient recipient, Transform tweenTarget) { }
        public void IgnorePickUpAnimation_Play() { }
        public void Destroy() { }
    }

    [Fact]
    public void A_pickup_is_made_from_the_first_suitable_template_and_used_again_later()
    {
        var wood = new CommonItem
        {
            name = "Wood",
            attachedTemplates =
            {
                { "cargo", new Template("Log", () => new SceneObject()) },
                { "none", null },
                { "ground", new Template("Wood Pickup", () => new SceneObject { new PickUp() }) },
            },
        };
        // Log has no IPickUpResource and the second entry is null, so both are passed over and the
        // third template is used. Destroying the object through PoolService keeps it for the next
        // call, so callers must not hold on to it.
        var first = wood.CreatePickUpObject(3)!;
        Assert.Equal((3, true, Vector3.One),
            (first.Get<PickUp>()!.resourceAmount, first.IsActive, first.transform.LocalScale));
        PoolService.Destroy(first);
        Assert.Same(first, wood.CreatePickUpObject(5));
        Assert.Null(wood.CreateViewObject());
        Assert.True(wood.FindAttachedTemplate<PickUp>("ground", out _));
        Assert.False(wood.FindAttachedTemplate<PickUp>("cargo", out _));
        Assert.Equal("Log", wood.GetTemplate("cargo")!.Name);
    }

    [Fact]
    public void Optional_details_are_found_by_their_own_type_or_that_of_their_value()
    {
        var picture = new SpriteRef("card", Sprite.Disc);
        var item = new CommonItem
        {
            optionalDataArray =
            [
                new Description("hint", "hot"),
                new SpriteRef("empty", null),
                picture,
                new TemplateRef("thing", new Template("Thing", () => new SceneObject { new PickUp() })),
            ],
        };
        Assert.True(item.TryFindVariable("card", out SpriteRef? itself));
        Assert.Same(picture, itself);
        Assert.True(item.TryFindVariable("card", out Sprite? sprite));
        Assert.Same(Sprite.Disc, sprite);
        // Without a key the first SpriteRef decides, even though its sprite is null. True
        // therefore means that a fitting entry exists, not that its value can be used. For the
        // PickUp the search looks into the template of a TemplateRef.
        Assert.True(item.TryFindVariable(out sprite));
        Assert.Null(sprite);
        Assert.True(item.TryFindVariable(out PickUp? _));
        Assert.True(item.TryFindVariable(out Description? description));
        Assert.Equal("hot", description!.text);
        Assert.False(item.TryFindVariable("hint", out sprite));
        // The text inside a Description doesn't count as a value of type string.
        Assert.False(item.TryFindVariable(out string? _));
    }

    [Fact]
    public void The_log_names_a_key_that_two_items_share()
    {
        CommonItem[] items = [new() { name = "Sand" }, new() { name = "Wood" }, new() { name = "Wood" }];
        new InventoryRoot { elements = [.. items] }.Enable();
        Assert.Contains("\"Wood\"", Assert.Single(stage.Problems));
    }

    [Fact]
    public void The_list_of_items_can_be_tidied_up()
    {
        CommonItem sand = new() { name = "Sand" };
        CommonItem wood = new() { name = "Wood" };
        // The second wood is the same object as the first. Removing duplicates keeps the earlier
        // place, so wood stays ahead of sand until Sort orders them by name.
        var root = new InventoryRoot { elements = [wood, null!, sand, wood] };
        root.RemoveNull();
        root.RemoveDublicated();
        Assert.Equal([wood, sand], root.elements);
        root.Sort();
        Assert.Equal([sand, wood], root.elements);
    }

    [Fact]
    public void A_search_finds_the_first_of_two_items_with_the_same_name()
    {
        CommonItem first = new() { name = "Wood" };
        CommonItem second = new() { name = "Wood" };
        var root = new InventoryRoot { elements = [new CommonItem { name = "Sand" }, first, second] };
        Assert.True(root.FindElement("Wood", out var found));
        Assert.Same(first, found);
        // GetId compares objects, not names, and so tells second from first; an item that isn't
        // listed gives -1. FindElement goes by name and respects upper and lower case.
        Assert.Equal((2, -1), (root.GetId(second), root.GetId(new CommonItem())));
        Assert.False(root.FindElement("wood", out _));
    }

    [Fact]
    public void Giving_pieces_of_an_item_returns_its_slot()
    {
        var wood = new CommonItem { name = "Wood" };
        var bag = new InventoryCollection { { wood, 2 } };
        // CommonItemSerialized adds to the slot that exists and returns it with 2 + 5 = 7.
        // InventoryElementSerialized appends a slot of its own, so the bag ends up with two for
        // wood.
        Assert.Equal(7, new CommonItemSerialized(wood, 5).AddSlot(bag, null)!.amount);
        Assert.Equal(1, new InventoryElementSerialized(wood, 1).AddSlot(bag, null).amount);
        Assert.Equal("Wood:7, Wood:1, ", bag.ToString());
    }
}
