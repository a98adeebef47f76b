using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Recipes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.Tools;
using Dunefall.Game.Player.View;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Production.Fields;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests which places the camera shows to a player who looks for a resource.</summary>
public sealed class SearchTests : InStory
{
    /// <summary>Returns the things that the camera shows for a resource, in order, before it returns to the
    /// hero.</summary>
    string[] Shown(CommonItem item) =>
        Shown(() => Assert.True(player.Hero.Get<Player_FindResources>()!.FindAndFocusResource(item)));

    string[] Shown(Action ask)
    {
        var seen = new List<string>();
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 10);
        ask();
        while (CameraStaticService.IsRunning)
        {
            string place = CameraHandler.GetInstance().mainCameraFollower.target!.sceneObject.name;
            if (seen.LastOrDefault() != place)
                seen.Add(place);
            stage.Frames();
        }
        return [.. seen.SkipLast(1)];
    }

    [Fact]
    public void Resources_that_lie_ready_are_shown_before_the_places_that_make_them()
    {
        Begin("tree_4");
        Pile("Farm Cabin Out").RemoveAllResources();
        Assert.Equal(["Crop"], Shown(Item.Corn));
        Pile("Farm Cabin Out").GenerateResources(Item.Corn, 20);
        Assert.Equal(["Farm Cabin Out"], Shown(Item.Corn));
        RemoveFinds(Item.Coin);
        Pile("House C Coins").GenerateResources(Item.Coin, 20);
        Assert.Equal(["House C Coins"], Shown(Item.Coin));
    }

    [Fact]
    public void Finished_planks_are_shown_at_the_craft_table()
    {
        Begin("tree_4");
        Bag.Add(Item.Wood, 10);
        UIManager.GetModule<UICraftTable>()!.Find(Craft.Plank.recipe)!.uiCraftSlot.OnCraftClick();
        stage.Run(6);
        Assert.Equal(["Craft Table"], Shown(Item.Plank));
    }

    [Theory]
    [InlineData("House A Coins"), InlineData("House C Coins")]
    public void The_nearest_pile_is_shown_even_if_another_one_holds_more(string nearest)
    {
        Begin("tree_4");
        foreach (string pile in (string[])["House A Coins", "House C Coins"])
            Pile(pile).GenerateResources(Item.Coin, pile == nearest ? 20 : 21);
        Go(Pile(nearest).transform.Position + new Vector3(0, 0, -5));
        Assert.Equal([nearest], Shown(Item.Coin));
    }

    /// <summary>Only the veins in the works give iron. The chests that also hold some have been opened, and no loose
    /// piece is left.</summary>
    [Theory]
    [InlineData(false, 2, false), InlineData(true, 1, false), InlineData(true, 2, true)]
    public void A_search_leads_only_to_things_in_open_quarters_that_the_pickaxe_can_break(bool isOpen, int pickaxe,
        bool isLed)
    {
        Begin("soup");
        RemoveFinds(Item.Iron);
        if (isOpen)
            Find("Works Zone").Get<ZoneGameplay>()!.Open();
        Bag.GetSlot(Tool.Pickaxe, out EquipmentItemSlot? own);
        own!.SetLevel(pickaxe - 1);
        var found = new List<Place>();
        Sources.Find(Item.Iron, found);
        Assert.Equal(isLed, found.Count > 0);
    }

    /// <summary>The veins stand in a quarter that is still closed.</summary>
    [Fact]
    public void A_chest_is_shown_if_nothing_else_in_reach_gives_a_resource()
    {
        Begin("kitchen");
        Assert.Equal(["Blue Chest(Clone)"], Shown(Item.Iron));
    }

    [Theory]
    [InlineData(3, 50, true), InlineData(3, 3, false), InlineData(20, 50, false)]
    public void A_pile_with_a_handful_costs_more_if_the_hero_lacks_more(int lying, int missing, bool costsMore)
    {
        Begin("corn_pipe");
        var pile = Pile("Water Basin Coins");
        pile.RemoveAllResources();
        pile.GenerateResources(Item.Coin, lying);
        var found = new List<Place>();
        Sources.Find(Item.Coin, found, missing);
        Assert.Equal(costsMore, found.Find(one => one.Thing == pile.transform).Extra > 0);
    }

    [Fact]
    public void What_has_fallen_out_of_a_chest_is_a_place_where_the_hero_gets_it()
    {
        Begin("bike");
        var chest = ResourceFinder.AllFinders.Find(static one => one.isChest && one.Offers(Item.Gear))!.Resource!;
        Go(chest.transform.Position + new Vector3(0, 0, -8));
        chest.Crush();
        stage.Run(2);
        var found = new List<Place>();
        Sources.Find(Item.Gear, found, count: 3);
        Assert.Contains(found, static one => one.Thing!.Get<PickUpResource>() is not null);
    }

    [Fact]
    public void The_tile_of_the_watering_can_leads_to_dry_plants()
    {
        Begin("corn_water");
        var tile = SceneManager.FindAll<UIDisplayEquipSlot>()
            .Find(static one => one.EquipmentItem == Tool.WateringCan)!;
        Assert.Equal(["Plant"], Shown(tile.button.Click));
        foreach (var plant in SceneManager.FindAll<PlantCell>())
            plant.Watering(1);
        Assert.Equal([], Shown(tile.button.Click));
    }

    /// <summary>If the hero already carries what the machine needs, the camera shows only the machine. He keeps 60 sand
    /// for the tree.</summary>
    [Fact]
    public void The_camera_shows_an_empty_machine_and_then_the_resource_that_it_needs()
    {
        Begin("tree_3");
        Assert.Equal(["Glassworks", "Dune Heap(Clone)"], Shown(Item.Glass));
        Bag.Add(Item.Sand, 65);
        Assert.Equal(["Glassworks"], Shown(Item.Glass));
    }
}
