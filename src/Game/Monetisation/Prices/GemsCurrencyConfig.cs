using System.Globalization;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Monetisation.Prices;

/// <summary>What things cost in gems, and how many pieces of an item the player gets for a film.</summary>
public sealed class GemsCurrencyConfig : ConfigurationAsset, ITableDataSource<TableData.Row>
{
    const string Coin = "Cap";
    const string VideoCount = "Video count";
    const string GemsPrice = "Gems price";
    const string CanGet = "Can get resource";

    public sealed class ResourceCurrencyData
    {
        public required InventoryElement element;

        /// <summary>True if a player who lacks the item can get it for gems or a film.</summary>
        public bool canGetResource = true;

        /// <summary>Number of pieces for one film.</summary>
        public int videoCount = 100;

        /// <summary>Price of one piece, in gems.</summary>
        public float gemsPrice = 0.01f;
    }

    /// <summary>Prices in gems for some numbers of coins. Other numbers get a price in between. The numbers of coins
    /// grow with the village.</summary>
    public sealed class GemsPerCoinCurrencyCalculator
    {
        public required float[] CoinsRangeCount;
        public required float[] GemsRangePrice;

        public int GetGemsPrice(float coinsCount, PurchasesConfig.ShopCoinsCountPerLevel growth) => PriceCurve.At(
            Array.ConvertAll(CoinsRangeCount,
                count => (float)growth.GetPriceWithLevel((int)MathF.Round(count), TreeLevel.Get())),
                GemsRangePrice, coinsCount);
    }

    /// <summary>Prices in gems for skipping waits of some lengths, in seconds. Other lengths get a price in
    /// between.</summary>
    public sealed class GemsPerSkipSecondsCurrencyCalculator
    {
        public required float[] SecondsRangeCount;
        public required float[] GemsRangePrice;

        public int GetGemsPrice(float seconds) => PriceCurve.At(SecondsRangeCount, GemsRangePrice, seconds);
    }

    /// <summary>Price of a full energy refill, in gems.</summary>
    public int gemsBaseEnergyPrice;
    public required PurchasesConfig purchasesConfig;
    public required GemsPerCoinCurrencyCalculator gemsPerCoinCurrencyCalculator;
    public required GemsPerSkipSecondsCurrencyCalculator gemsPerSkipSecondsCurrencyCalculator;
    public required List<ResourceCurrencyData> currencies;

    public bool CanGetResource(InventoryElement element) => Find(element)?.canGetResource ?? false;

    /// <summary>Returns −1 for an item that isn't in the list.</summary>
    public int GetElementGemsPrice(InventoryElement element, int amount)
    {
        if (FindOrTell(element) is not { } row)
            return -1;
        return element.name == Coin
            ? gemsPerCoinCurrencyCalculator.GetGemsPrice(amount, purchasesConfig.ShopCoinsCountCalculator)
            : Math.Max(1, (int)MathF.Round(row.gemsPrice * amount));
    }

    /// <summary>Returns how many pieces the player gets for a film, or −1 for an item that isn't in the list.</summary>
    public int GetElementVideoCount(InventoryElement element)
    {
        if (FindOrTell(element) is not { } row)
            return -1;
        return element.name == Coin
            ? purchasesConfig.ShopCoinsCountCalculator.GetPriceWithLevel(row.videoCount, TreeLevel.Get())
            : row.videoCount;
    }

    public int GetRubyPricePerSkipSeconds(float time) => gemsPerSkipSecondsCurrencyCalculator.GetGemsPrice(time);
    public int GetRubyPriceForEnergy() => gemsBaseEnergyPrice;

    public void Import(ITableData<TableData.Row> table)
    {
        foreach (var currency in currencies)
        {
            if (table.GetRow(currency.element.name) is not { } row)
                continue;
            currency.videoCount = row.TryGetValue(VideoCount, currency.videoCount, 1, int.MaxValue);
            currency.gemsPrice = row.TryGetValue(GemsPrice, currency.gemsPrice, 0, 1e6f);
            currency.canGetResource = row.TryGetValue(CanGet, currency.canGetResource);
        }
        var coins = gemsPerCoinCurrencyCalculator;
        var skips = gemsPerSkipSecondsCurrencyCalculator;
        Import(table, CoinRow, CoinColumn, coins.CoinsRangeCount, coins.GemsRangePrice);
        Import(table, SkipRow, SkipColumn, skips.SecondsRangeCount, skips.GemsRangePrice);
    }

    public void Export(ITableData<TableData.Row> table, InsertType insertType)
    {
        foreach (var currency in currencies)
            table.InsertRow(
                new TableData.Row(currency.element.name, (VideoCount, currency.videoCount),
                    (GemsPrice, currency.gemsPrice), (CanGet, currency.canGetResource)),
                insertType);
        var coins = gemsPerCoinCurrencyCalculator;
        var skips = gemsPerSkipSecondsCurrencyCalculator;
        Export(CoinRow, CoinColumn, coins.CoinsRangeCount, coins.GemsRangePrice);
        Export(SkipRow, SkipColumn, skips.SecondsRangeCount, skips.GemsRangePrice);

        void Export(string key, string column, float[] amounts, float[] prices)
        {
            for (int i = 0; i < amounts.Length; i++)
                table.InsertRow(new TableData.Row(Numbered(key, i), (column, amounts[i]), (GemsPrice, prices[i])),
                    insertType);
        }
    }

    const string CoinRow = "Gems Per Coin Range ";
    const string CoinColumn = "Coins Count";
    const string SkipRow = "Gems Per Skip Seconds Range ";
    const string SkipColumn = "Seconds";

    /// <summary>Reads amounts and prices from a table. The amounts must increase from row to row. Otherwise no price
    /// could be calculated, so all of them are refused.</summary>
    static void Import(ITableData<TableData.Row> table, string key, string column, float[] amounts, float[] prices)
    {
        var newAmounts = (float[])amounts.Clone();
        var newPrices = (float[])prices.Clone();
        for (int i = 0; i < amounts.Length; i++)
            if (table.GetRow(Numbered(key, i)) is { } row)
            {
                newAmounts[i] = row.TryGetValue(column, amounts[i]);
                newPrices[i] = row.TryGetValue(GemsPrice, prices[i]);
            }
        if (newAmounts.Zip(newAmounts.Skip(1)).Any(static pair => !(pair.First < pair.Second)))
        {
            TableLog.Refuse(key, column, "each amount must be larger than the one before");
            return;
        }
        newAmounts.CopyTo(amounts, 0);
        newPrices.CopyTo(prices, 0);
    }

    static string Numbered(string key, int index) => key + (index + 1).ToString(CultureInfo.InvariantCulture);

    ResourceCurrencyData? Find(InventoryElement element)
    {
        foreach (var currency in currencies)
            if (currency.element == element)
                return currency;
        return null;
    }

    ResourceCurrencyData? FindOrTell(InventoryElement element)
    {
        var found = Find(element);
        if (found is null)
            Log.Error(
                $"Price for element {element.name} not founded. "
                + "The player can get it neither for gems nor for a film.");
        return found;
    }
}
