using Dunefall.Game.Production;

namespace Dunefall.Content.Buildings;

/// <summary>Room on the piles of each building, level by level.</summary>
static class Storage
{
    public static readonly ResourceCargoConfig
        KitchenCorn = ResourceCargoConfig.Of("Kitchen In", 20, 30, 40, 60),
        KitchenSoup = ResourceCargoConfig.Of("Kitchen Out", 10, 15, 20, 30),
        KitchenCoins = ResourceCargoConfig.Of("Kitchen Coins", 40, 60, 90, 140),
        BasinWater = ResourceCargoConfig.Of("Water Basin Water", 30, 50, 80, 120),
        BasinCoins = ResourceCargoConfig.Of("Water Basin Coins", 40, 60, 90, 140),
        HouseCoins = ResourceCargoConfig.Of("House Coins", 30, 60, 100),
        CabinCorn = ResourceCargoConfig.Of("Farm Cabin Out", 60, 120, 200),
        GlassworksSand = ResourceCargoConfig.Of("Glassworks In", 40, 60, 80),
        GlassworksGlass = ResourceCargoConfig.Of("Glassworks Out", 20, 40, 60),
        ShopTomatoes = ResourceCargoConfig.Of("Tomato Shop In", 20, 40),
        ShopCoins = ResourceCargoConfig.Of("Tomato Shop Coins", 80, 160);

    public static readonly ResourceCargoConfig[] All =
        [KitchenCorn, KitchenSoup, KitchenCoins, BasinWater, BasinCoins, HouseCoins, CabinCorn, GlassworksSand,
            GlassworksGlass, ShopTomatoes, ShopCoins];
}
