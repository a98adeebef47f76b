using System.Linq;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Tests.Player;
using Dunefall.Game.Tests.Upgrades;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Rooms;
using Xunit;

namespace Dunefall.Game.Tests.Production;

/// <summary>Tests the shop, the workshop and the greenhouse, each in a small scene of its own.</summary>
public sealed class VillageWorksTests : OnStage
{
    Bench bench = null!;

    /// <summary>Loads a scene with a price panel and the building for it, which <paramref name="compose"/>
    /// creates.</summary>
    void Start(Func<Building, SceneObject> compose)
    {
        new SavedGame(folder, () =>
        {
            bench = new Bench();
            bench.Levels.modules.Clear();
            RootDatabase.GetRoot()!.data.Add(new InventoryRoot { elements = [Rock.Stone, Rock.Gem] });
            bench.Object.Add(compose(new Building
            {
                recipe = bench.Recipe, upgradePanel = bench.Panel,
                upgradeItem = new UpgradableItem { upgradeLevels = [new(), new(), new()] },
                interactZone = new SceneObject("Zone"), builtZone = new SceneObject("Walls"),
            }));
            return bench.Scene;
        }).Start();
        stage.Run(0.3);
    }

    [Fact]
    public void A_shop_sells_only_the_goods_it_has_and_keeps_its_level_after_loading()
    {
        Shop shop = null!;
        SceneObject Compose(Building site)
        {
            ResourcesCargo goods = Mill.Pile(new Cell(2, 10, 1), "Goods");
            ResourcesCargo coins = Mill.Pile(new Cell(2, 10, 1), "Coins");
            goods.config = ResourceCargoConfig.Of("Room", 20, 30, 40, 50);
            coins.config = ResourceCargoConfig.Of("Room", 20, 30, 40, 50);
            shop = new Shop
            {
                ShopItem = Rock.Stone, CapItem = Rock.Gem, ItemPrice = 2, itemCargo = goods,
                capCargo = coins, building = site, recipe = bench.Recipe, upgradePanel = bench.Panel,
            };
            return new SceneObject("Shop")
            {
                shop,
                goods.sceneObject,
                coins.sceneObject,
                new TemplateSaveKeysContainer { keys = { [shop] = "shop", [goods] = "goods", [coins] = "coins" } },
            };
        }
        Start(Compose);
        shop.itemCargo.GenerateResources(Rock.Stone, 3);
        bool isServed = false;
        shop.BuyItems(Vector3.UnitX, count: 5, () => isServed = true);
        Assert.True(shop.InProgress);
        stage.RunUntil(() => isServed, seconds: 5);
        stage.Run(1);
        Assert.Equal((0, 6, false), (shop.itemCargo.count, shop.capCargo.count, shop.InProgress));

        bench.Inventory.Collection.Add(Bench.Wood, 10);
        bench.Panel.DebugBuy();
        stage.Run(12);
        int room = shop.itemCargo.capacity;
        User.GetData().SaveData();
        Start(Compose);
        Assert.Equal((1, room, 6), (bench.Panel.CurrentLevel, shop.itemCargo.capacity, shop.capCargo.count));
        Assert.True(room > 20);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_workshop_shows_its_bought_level_after_loading()
    {
        UpgradableItem looks = null!;
        SceneObject Compose(Building site)
        {
            var shape = new SceneObject("Shape");
            looks = new UpgradableItem
            {
                parentGraphic = shape.transform,
                upgradeLevels =
                [
                    .. new[] { "Shed", "Hall" }.Select(static name => new UpgradeLevel
                    {
                        isReplaceGraphic = true, levelTemplate = new Template(name, static () => new SceneObject()),
                    }),
                ],
            };
            var workshop = new BikeWorkshop
            {
                upgradePanel = bench.Panel, upgradeItem = looks, recipe = bench.Recipe, building = site
            };
            return new SceneObject("Workshop")
            {
                workshop, looks, shape, new TemplateSaveKeysContainer { keys = { [workshop] = "workshop" } }
            };
        }
        Start(Compose);
        bench.Panel.DebugBuy();
        stage.Run(12);
        bench.Panel.DebugBuy();
        stage.Run(12);
        User.GetData().SaveData();
        Start(Compose);
        stage.Run(1);
        Assert.Equal(2, bench.Panel.CurrentLevel);
        Assert.StartsWith("Hall", Assert.Single(looks.parentGraphic!.Children.ToArray()).sceneObject.name);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_greenhouse_gets_longer_and_can_be_walked_through()
    {
        var parts = Enumerable.Range(0, 2).Select(static i => new SceneObject($"Part {i}", active: false)
        {
            new GreenhousePart
            {
                backWall = new SceneObject("Back"), passage = new SceneObject("Passage", active: false)
            },
        }).ToArray();
        var room = new Room();
        var inside = new BoxCollider { isTrigger = true };
        var house = new Greenhouse { room = room };
        stage.Add(
            new SceneObject("Greenhouse") { house, new SceneObject("Room") { room, inside }, parts[0], parts[1] });
        stage.Frames();
        house.Upgrade();
        house.Upgrade();
        house.Upgrade();
        Assert.True(parts[0].IsActive && parts[1].IsActive);
        Assert.Equal(1.4f, parts[1].transform.LocalPosition.Z);
        Assert.Equal((false, true),
            (parts[0].Get<GreenhousePart>()!.backWall!.ActiveSelf,
            parts[0].Get<GreenhousePart>()!.passage!.ActiveSelf));
        Assert.Equal(4, inside.size.X);
    }
}
