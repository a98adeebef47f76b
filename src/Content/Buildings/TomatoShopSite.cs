using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Content.Panels;
using Dunefall.Content.Villagers;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Places;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Buildings;

/// <summary>The tomato shop. The hero fills it, and villagers buy the tomatoes at a good price.</summary>
static class TomatoShopSite
{
    const int CoinsForATomato = 8;

    public static void Open(Site site, Building kiosk)
    {
        // Everything lies on the east side, because the Tree of Life hides the west side from the camera.
        var tomatoes = Pile.In(site.Name, new Vector3(0.1f, 0, -2.3f), new Cell(4, 10, 1));
        tomatoes.cargoResourceType = Item.Tomato;
        tomatoes.config = Storage.ShopTomatoes;
        tomatoes.resourceRotation = Quaternion.Identity;
        tomatoes.resourceScale = 0.8f;
        tomatoes.layout.heightSpacing = 0;
        var coins = Pile.Coins(site.Name, new Vector3(3.2f, 0, 0.6f), new Cell(4, 40, 1));
        coins.config = Storage.ShopCoins;

        var shop = new Shop
        {
            ShopItem = Item.Tomato, CapItem = Item.Coin,
            ItemPrice = CoinsForATomato, itemCargo = tomatoes, capCargo = coins,
            building = kiosk, recipe = site.Later!, upgradePanel = site.AddLaterPanel(kiosk), itemName = site.Name,
            offlineBuy = Absence.AddTo(kiosk.builtZone, Absence.TomatoSell, coins, from: tomatoes),
        };
        shop.upgradePanel.Settings.additionalInfos.Add(new Gains(Gains.Room(tomatoes), Gains.Room(coins)));
        kiosk.builtZone.Add(tomatoes.sceneObject, coins.sceneObject, Pile.Mat(tomatoes));
        kiosk.interactZone.Add(
            Spots.Work(SmartObjectTag.ShopSeller, shop, "Offer", new Vector3(2.1f, 0, -0.3f), yaw: 180));
        kiosk.sceneObject.Add(shop,
            new TemplateSaveKeysContainer { keys = { [shop] = site.Name + " Shelves" } },
            Line.Of(new Vector3(2.3f, 0, -2.2f), facing: 0, towards: Vector3.UnitX));
    }
}
