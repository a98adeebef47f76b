using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Production;
using Dunefall.Game.Spare.Production;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Tests.Player;
using Xunit;

namespace Dunefall.Game.Tests.Production;

public sealed class CargoTests : OnStage
{
    sealed class Bag : IResourceRecipient
    {
        public int Stones;

        public void AddResource(CommonItem element, int count, string source) => Stones += count;
    }

    ResourcesCargo Add(Cell size, Axis order = Axis.Y)
    {
        var pile = Mill.Pile(size, "Pile");
        pile.addAxis = order;
        pile.save = false;
        stage.Add(pile.sceneObject);
        return pile;
    }

    static string[] Places(ResourcesCargo pile) =>
        [
            .. Enumerable.Range(0, pile.maxResources.Volume).Select(i => pile.maxResources.Nth(i, Axis.Y))
                .Where(c => pile.ResourcesObjects![c.x, c.y, c.z] != null).Select(static c => $"{c.x}{c.y}{c.z}"),
        ];

    [Fact]
    public void Objects_thrown_onto_a_turned_pile_are_turned_like_the_others()
    {
        var pile = Add(new(1, 2, 1));
        pile.resourcesHolder.Rotation = Angles.FromEuler(0, 90, 0);
        pile.resourceRotation = Angles.FromEuler(90, 0, 0);
        pile.AddResource(Rock.Stone);
        pile.AddResourceAndTween(Rock.Stone, Vector3.Zero, 0.5f);
        stage.Run(1);
        var there = pile.ResourcesObjects![0, 0, 0]!.transform;
        var thrown = pile.ResourcesObjects[0, 1, 0]!.transform;
        Assert.Equal(1, Vector3.Dot(there.Up, thrown.Up), 0.001f);
    }

    [Fact]
    public void Objects_from_a_pile_name_the_place_that_owns_the_pile()
    {
        ResourcesCargo left = Add(new(1, 1, 1));
        ResourcesCargo right = Add(new(1, 1, 1));
        stage.Add(new SceneObject("Shed") { new SetCargoSource { cargos = [left, right] } });
        left.AddResource(Rock.Stone);
        Assert.True(left.TakeResource(Rock.Stone, out var stone));
        Assert.Equal(("Shed", "Shed"), (stone.Get<PickUpResource>()!.Source, right.source));
    }

    [Theory]
    [InlineData(Axis.Y, "000 010 020 001 011 021 100")]
    [InlineData(Axis.X, "000 100 001 101 010 110 011")]
    [InlineData(Axis.Z, "000 001 100 101 010 011 110")]
    public void A_pile_is_filled_in_the_chosen_order_and_emptied_from_the_top(Axis order, string filled)
    {
        var pile = Add(new(2, 3, 2), order);
        var seen = new List<string>();
        for (int i = 0; i < 7; i++)
        {
            string[] before = Places(pile);
            Assert.True(pile.AddResource(Rock.Stone));
            seen.Add(Places(pile).Except(before).Single());
        }
        Assert.Equal(filled, string.Join(' ', seen));

        pile.GenerateResources(Rock.Stone, 9);
        Assert.Equal((12, false), (pile.count, pile.AddResource(Rock.Stone)));
        Assert.True(pile.TakeResource(Rock.Stone, out var top));
        Assert.Equal((2, 11), (top.HeightYNormalize, pile.count));
        Assert.False(pile.TakeResource(Rock.Gem, out _));
    }

    [Fact]
    public void An_object_that_the_hero_takes_leaves_the_pile_that_held_it_last()
    {
        ResourcesCargo first = Add(new(1, 4, 1));
        ResourcesCargo second = Add(new(1, 4, 1));
        first.GenerateResources(Rock.Stone, 3);
        Assert.True(first.TakeAnyResource(out var moved));
        Assert.True(second.AddResourceAndTween(moved));
        stage.Run(1);
        Assert.Equal((2, 1), (first.count, second.count));

        var bag = new Bag();
        var pickUp = moved.Get<PickUpResource>()!;
        pickUp.TweenTo(bag, stage.Add(new SceneObject("Hero")).transform);
        stage.Run(1);
        Assert.Equal((2, 0, 1), (first.count, second.count, bag.Stones));

        var again = Rock.Stone.CreatePickUpObject(1)!;
        Assert.Same(pickUp.sceneObject, again);
        Assert.Null(again.Get<ResourceCargoObject>());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_list_of_a_pile_is_empty_and_hidden_when_the_pile_is_empty()
    {
        var pile = Add(new(2, 2, 1));
        SceneObject canvas = stage.Add(new SceneObject("Canvas"));
        SceneObject slots = stage.Add(new SceneObject("Slots"));
        stage.Add(
            new UIResourcesCargo { resourcesCargo = pile, canvas = canvas, parentSlots = slots, slotTemplate = slot });
        pile.GenerateResources(Rock.Stone, 2);
        pile.AddResource(Rock.Gem);
        Assert.Equal(["2", "1"], slots.GetAllInChildren<UIResourcesCargoSlot>().Select(static s => s.countText.text));

        while (pile.TakeAnyResource(out var one))
            one.Destroy();
        stage.Frames();
        Assert.False(canvas.IsActive);
        Assert.Empty(slots.transform.Children.ToArray());
        Assert.Empty(stage.Problems);
    }

    static readonly Template slot = new(
        "Slot",
        static () => new SceneObject
        {
            new UIResourcesCargoSlot { fillProgress = new Image(), icon = new Image(), countText = new Label() }
        });

    [Fact]
    public void Layers_that_a_pile_gets_after_loading_contain_their_saved_objects()
    {
        var pile = Start();
        pile.IncreaseHeightCapacity(2);
        pile.GenerateResources(Rock.Stone, 8);
        User.GetData().SaveData();

        pile = Start();
        Assert.Equal(4, pile.count);
        User.GetData().SaveData();
        pile = Start();
        pile.IncreaseHeightCapacity(1);
        Assert.Equal(6, pile.count);
        pile.IncreaseHeightCapacity(1);
        Assert.Equal(8, pile.count);
        Assert.Empty(stage.Problems);

        ResourcesCargo Start()
        {
            var mill = new Mill();
            mill.In.maxResources = new(2, 2, 1);
            mill.Factory.canCraft = false;
            new SavedGame(folder, mill.Scene).Start();
            return mill.In;
        }
    }
}
