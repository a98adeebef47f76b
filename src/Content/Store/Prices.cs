using Dunefall.Content.Items;
using Dunefall.Content.Quests;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Content.Store;

/// <summary>Prices in the shop, and in gems for missing items and waiting times. Prices in real money are in
/// assets/store.json.</summary>
public static class Prices
{
    /// <summary>Index of the story's step after the tree has reached level 3. The player can then try the VIP pack for
    /// free. Packs for real money are only offered later, after he has seen some films.</summary>
    static readonly int thirdGrowth = VillageStory.Line.After("tree_3");

    public static readonly PurchasesConfig Packs = new()
    {
        name = "Purchases",
        EnableVipAtQuestID = thirdGrowth, ForceFreeVipAtQuestID = [thirdGrowth],
        NoadsShowAtInters = [3], VipShowAtReward = [3],
        VipGemsCount = 100, VipCoinsCount = 500, NoadsGemsCount = 50, NoadsCoinsCount = 200,
        ShopGemsCount = [10, 120, 300, 730, 1500, 4500],
        ShopCoinsPrice = [6, 14, 30, 65, 150, 330],
        ShopCoinsCountCalculator =
            new() { CoinsCount = [100, 250, 600, 1500, 4000, 10000], MultiplicatorByLevel = [1, 1, 1.5f, 2, 3, 4] },
    };

    /// <summary>Prices in gems. All the gems in the story pay for one large house, or for a few missing items here and
    /// there, so gathering remains the normal way.</summary>
    public static readonly GemsCurrencyConfig InGems = new()
    {
        name = "Gem Prices",
        gemsBaseEnergyPrice = 10,
        purchasesConfig = Packs,
        gemsPerCoinCurrencyCalculator = new() { CoinsRangeCount = [0, 100, 1000], GemsRangePrice = [1, 6, 45] },
        gemsPerSkipSecondsCurrencyCalculator = new() { SecondsRangeCount = [0, 60, 3600], GemsRangePrice = [1, 5, 50] },
        currencies =
        [
            For(Item.Coin, 0, film: 40),
            For(Item.Sand, 0.1f, film: 60),
            For(Item.Wood, 0.2f, film: 40),
            For(Item.Stone, 0.2f, film: 40),
            For(Item.Iron, 0.6f, film: 15),
            For(Item.Plank, 0.5f, film: 20),
            For(Item.Glass, 1, film: 10),
            For(Item.Lantern, 4, film: 2),
            For(Item.Gear, 8, film: 1),
            For(Item.Corn, 0.4f, film: 15),
            For(Item.Tomato, 0.5f, film: 12),
        ],
    };

    static GemsCurrencyConfig.ResourceCurrencyData For(CommonItem item, float price, int film) =>
        new() { element = item, gemsPrice = price, videoCount = film };
}
