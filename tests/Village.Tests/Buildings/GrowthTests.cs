using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Content.Tests.Buildings;

public sealed class GrowthTests : InStory
{
    [Theory]
    [InlineData("House B Rooms", "1 2, 30 60")]
    [InlineData("Kitchen Stoves", "1 2, 10 15, 40 60")]
    [InlineData("Water Basin Rings", "2 3, 60 90, 50 80")]
    [InlineData("Tomato Shop Shelves", "1 2, 20 40, 80 160")]
    [InlineData("Glassworks Stacks", "1 2, 20 40")]
    public void A_larger_building_tells_its_old_and_its_new_values_after_other_news(string rooms, string values)
    {
        Begin("free");
        BeRich();
        Bag.Add(Item.Lantern, 10);
        Go(Panel(rooms).transform.Position);
        Panel(rooms).Buy();
        stage.Clock.framesPerSecond = 20;
        stage.RunUntil(() => !Panel(rooms).IsProcessUpdate, seconds: 200);
        UIRibbon.Tell("Other news");
        var ribbon = UIManager.GetModule<UIRibbon>()!;
        var popup = UIManager.GetModule<UP_Popup>()!;
        stage.RunUntil(() => popup.IsShowed, seconds: 20);
        Assert.False(ribbon.sceneObject.ActiveSelf);
        Assert.Equal(values, string.Join(", ", popup.GetAllInChildren<UP_PopupSlot>()
            .Select(static line => $"{line.oldValue.text} {line.newValue.text}")));
    }

    [Fact]
    public void Soup_and_water_cost_more_at_each_level()
    {
        Begin("basin");
        var prices = new List<(int soup, int drink)>();
        for (int level = 0; level < 4; level++)
        {
            Panel("Kitchen Stoves").SetLevel(level, isUpgrade: true);
            Panel("Water Basin Rings").SetLevel(level, isUpgrade: true);
            prices.Add((SceneManager.Find<Kitchen>()!.EatPrice, SceneManager.Find<WaterCollector>()!.PriceWater));
        }
        Assert.Equal([(4, 2), (6, 3), (8, 4), (10, 5)], prices);
    }

    [Theory]
    [InlineData("Kitchen Stoves", "Kitchen Out", "Soup", SmartObjectTag.Kitchen)]
    [InlineData("Water Basin Rings", "Water Basin Water In", "Water", SmartObjectTag.WaterPump)]
    public void A_full_place_that_grows_can_be_used_at_once(string rooms, string pile, string goods,
        SmartObjectTag work)
    {
        Begin("free");
        Fill("Kitchen In", Item.Corn);
        Fill(pile, (CommonItem)Item.Root.GetItem(goods)!);
        stage.Run(0.5);
        Assert.Equal((false, false), (IsOpenFor(SmartActionActorTag.Player),
            IsOpenFor(SmartActionActorTag.Villager_Boy)));
        Panel(rooms).SetLevel(Panel(rooms).CurrentLevel + 1, isUpgrade: true);
        stage.Frames();
        Assert.Equal((true, true), (IsOpenFor(SmartActionActorTag.Player),
            IsOpenFor(SmartActionActorTag.Villager_Boy)));

        bool IsOpenFor(SmartActionActorTag who) => SceneManager.FindAll<SmartActionObject>()
            .Exists(spot => spot.tag == work && spot.IsActorFilterPassed(who));
    }

    /// <summary>Without a table, the glassworks needs 4 seconds for a pane of glass, and 2.5 at its second
    /// level.</summary>
    [Theory]
    [InlineData(null, 0.25f, 0.4f), InlineData("0.5", 0.5f, 0.8f)]
    public void A_table_changes_the_speed_of_the_glassworks_at_every_level(string? table, float first, float second)
    {
        SetTable();
        Village.Enter(folder);
        stage.Run(1);
        Panel("Glassworks").SetLevel(1, isUpgrade: true);
        Assert.Equal(first, Furnace.CraftSpeed, 1e-3f);
        Panel("Glassworks Stacks").SetLevel(1, isUpgrade: true);
        Assert.Equal(second, Furnace.CraftSpeed, 1e-3f);

        Save();
        SetTable();
        Village.Enter(folder);
        stage.Run(1);
        Assert.Equal(second, Furnace.CraftSpeed, 1e-3f);
        Pile("Glassworks In").GenerateResources(Item.Sand, 1);
        stage.RunUntil(static () => Pile("Glassworks Out").count == 1);

        void SetTable()
        {
            ProcessState.Reset();
            if (table is not null)
                Plovex.gameConfig.factoriesJson = $$"""{"Glassworks": {"Craft Per Second": "{{table}}"} }""";
        }
    }

    static ResourcesFactory Furnace => Find("Glassworks").Get<ResourcesFactory>()!;

    /// <summary>The later levels of most buildings have a price of their own, but the tree has one for all.</summary>
    [Theory]
    [InlineData("House A", 1, "Plovex: open_building: House A")]
    [InlineData("House A Rooms", 1, "Plovex: upgrade_building: House A Rooms, 2")]
    [InlineData("Tree of Life", 1, "Plovex: open_building: Tree of Life")]
    [InlineData("Tree of Life", 2, "Plovex: upgrade_building: Tree of Life, 2")]
    public void Only_the_first_level_is_reported_as_a_new_building(string owner, int level, string report)
    {
        Panel(owner).SetLevel(level, isUpgrade: true);
        Assert.Equal([report],
            stage.Told.Where(static line => line.Contains("_building: ", StringComparison.Ordinal)));
    }
}
