using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Tables;
using Xunit;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class PriceTests : OnStage
{
    static readonly CommonItem coin = new() { name = "Cap" };
    static readonly CommonItem wood = new() { name = "Wood" };

    readonly PurchasesConfig packs = new()
    {
        NoadsShowAtInters = [1], ShopGemsCount = [10, 120],
        ShopCoinsCountCalculator = new() { CoinsCount = [100, 250], MultiplicatorByLevel = [1, 1.5f] },
    };
    readonly GemsCurrencyConfig prices;

    public PriceTests() => prices = new()
    {
        purchasesConfig = packs,
        gemsPerCoinCurrencyCalculator = new() { CoinsRangeCount = [0, 100], GemsRangePrice = [1, 6] },
        gemsPerSkipSecondsCurrencyCalculator = new() { SecondsRangeCount = [0, 60, 3600], GemsRangePrice = [1, 5, 50] },
        currencies = [new() { element = coin, videoCount = 40 }, new() { element = wood, gemsPrice = 0.5f }],
    };

    [Theory]
    [InlineData(0, 1), InlineData(30, 3), InlineData(60, 5), InlineData(3600, 50), InlineData(4662, 64),
        InlineData(7200, 96)]
    public void Skipping_a_longer_wait_costs_more_gems(float seconds, int gems) =>
        Assert.Equal(gems, prices.GetRubyPricePerSkipSeconds(seconds));

    [Theory]
    [InlineData(0.5f, 1, 1), InlineData(0.5f, 5, 2), InlineData(0.5f, 7, 4), InlineData(0.1f, 25, 2)]
    public void Missing_items_cost_at_least_one_gem_and_halves_go_to_the_even_price(float each, int pieces, int gems)
    {
        prices.currencies[1].gemsPrice = each;
        Assert.Equal(gems, prices.GetElementGemsPrice(wood, pieces));
    }

    [Theory]
    [InlineData(-1, 100, 250), InlineData(0, 100, 250), InlineData(1, 150, 375), InlineData(7, 150, 375)]
    public void Packs_contain_more_coins_in_a_village_that_has_grown(int level, int small, int large) =>
        Assert.Equal([small, large], packs.ShopCoinsCountCalculator.GetPricesWithLevel(level));

    [Fact]
    public void An_item_that_is_not_sold_has_no_price()
    {
        Assert.Equal((false, -1),
            (prices.CanGetResource(new CommonItem { name = "Key" }),
            prices.GetElementVideoCount(new CommonItem { name = "Key" })));
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void A_table_changes_prices_unless_its_values_make_no_sense()
    {
        var table = new TableData();
        table.ImportJSON("""
            {
              "Wood": { "Gems price": "2", "Can get resource": "false" },
              "Gems Per Skip Seconds Range 2": { "Seconds": "120" },
              "Gems Per Coin Range 2": { "Coins Count": "0" },
              "Force Vip 1": { "Value": "20" }, "Force Vip 2": { "Value": "30" }, "Free Force Vip 1": { "Value": "8" },
              "Gems Tier 2 Count": { "Value": "150" }, "Coins Level 2 Multiplicator": { "Value": "3" }
            }
            """);
        prices.Import(table);
        packs.Import(table);
        Assert.Equal((false, 4), (prices.CanGetResource(wood), prices.GetElementGemsPrice(wood, 2)));
        Assert.Equal((3, 6), (prices.GetRubyPricePerSkipSeconds(60), prices.GetElementGemsPrice(coin, 100)));
        Assert.Equal([20, 30], packs.ForceVipAtQuestID);
        Assert.Equal([8], packs.ForceFreeVipAtQuestID);
        Assert.Empty(packs.NoadsShowAtInters);
        Assert.Equal((150, 750), (packs.ShopGemsCount[1], packs.ShopCoinsCountCalculator.GetPricesWithLevel(1)[1]));

        var written = new TableData();
        packs.Export(written, InsertType.AddOrUpdate);
        packs.ShopGemsCount[1] = 1;
        packs.Import(written);
        Assert.Equal((150, 2), (packs.ShopGemsCount[1], packs.ForceVipAtQuestID.Count));
    }
}
