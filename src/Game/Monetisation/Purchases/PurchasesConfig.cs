using System.Globalization;
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Monetisation.Purchases;

/// <summary>What the shop sells, and when the game offers something by itself.</summary>
public sealed class PurchasesConfig : ConfigurationAsset, ITableDataSource<TableData.Row>
{
    const string Value = "Value";
    const string ForceVip = "Force Vip";
    const string ForceFreeVip = "Free Force Vip";
    const string NoAdsAtInter = "No Ads Popup Show At Inter";
    const string VipAtReward = "Vip Popup Show At Reward";
    const string GemsCount = "Gems Tier {0} Count";
    const string CoinsCount = "Coins Tier {0} Count";
    const string Multiplier = "Coins Level {0} Multiplicator";
    const string CoinsPrice = "Coins Tier {0} Price";

    /// <summary>Numbers of coins in the packs of the shop. They grow with the village.</summary>
    public sealed class ShopCoinsCountPerLevel
    {
        /// <summary>Coins in each pack before the tree has grown.</summary>
        public required int[] CoinsCount;

        /// <summary>Factor for each level of the tree. The last one is also used for all higher levels.</summary>
        public required float[] MultiplicatorByLevel;

        public int[] GetPricesWithLevel(int level) =>
            Array.ConvertAll(CoinsCount, count => GetPriceWithLevel(count, level));

        public int GetPriceWithLevel(int price, int level) =>
            (int)MathF.Round(price * MultiplicatorByLevel[Math.Clamp(level, 0, MultiplicatorByLevel.Length - 1)]);
    }

    public bool EnableVIP = true;

    /// <summary>Number of advertisements since the start of the game after which the buttons of the shop appear. Only
    /// those that appear by themselves count.</summary>
    public int IapShowButtonsAtInter = 1;

    /// <summary>Step of the story from which films count for the offer of VIP.</summary>
    public int EnableVipAtQuestID;
    public int VipDurationSeconds = 2592000;
    public int FreeTrialVipDurationSeconds = 1200;

    /// <summary>Steps of the story at which VIP is offered.</summary>
    public List<int> ForceVipAtQuestID = [];

    /// <summary>Steps of the story at which a free trial of VIP is offered.</summary>
    public List<int> ForceFreeVipAtQuestID = [];

    /// <summary>Numbers of advertisements after which the game without them is offered. Only those that appear by
    /// themselves count.</summary>
    public List<int> NoadsShowAtInters = [];

    /// <summary>Numbers of films, watched for a reward, after which VIP is offered.</summary>
    public List<int> VipShowAtReward = [];

    /// <summary>Gems that the player gets once, when he buys VIP.</summary>
    public int VipGemsCount;
    public int VipCoinsCount;

    /// <summary>Gems that the player gets once, when he buys the game without advertisements.</summary>
    public int NoadsGemsCount;
    public int NoadsCoinsCount;

    /// <summary>Gems in each of the six packs.</summary>
    public required int[] ShopGemsCount;

    /// <summary>Prices of the six packs of coins, in gems.</summary>
    public int[] ShopCoinsPrice = new int[6];
    public required ShopCoinsCountPerLevel ShopCoinsCountCalculator;

    public void Import(ITableData<TableData.Row> table)
    {
        EnableVIP = Read(table, "Enable VIP", EnableVIP);
        Read(table, "Buttons Show Delay", ref IapShowButtonsAtInter);
        Read(table, "Enable Vip At Quest ID", ref EnableVipAtQuestID);
        Read(table, "VIP duration seconds", ref VipDurationSeconds);
        Read(table, "Free VIP duration seconds", ref FreeTrialVipDurationSeconds);
        Read(table, "Vip Gems Count", ref VipGemsCount);
        Read(table, "Vip Coins Count", ref VipCoinsCount);
        Read(table, "No ads Gems Count", ref NoadsGemsCount);
        Read(table, "No ads Coins Count", ref NoadsCoinsCount);
        Replace(table, ForceVip, ForceVipAtQuestID);
        Replace(table, ForceFreeVip, ForceFreeVipAtQuestID);
        Replace(table, NoAdsAtInter, NoadsShowAtInters);
        Replace(table, VipAtReward, VipShowAtReward);
        Read(table, GemsCount, ShopGemsCount);
        Read(table, CoinsCount, ShopCoinsCountCalculator.CoinsCount);
        Read(table, Multiplier, ShopCoinsCountCalculator.MultiplicatorByLevel);
        Read(table, CoinsPrice, ShopCoinsPrice);
    }

    public void Export(ITableData<TableData.Row> table, InsertType insertType)
    {
        Write("Enable VIP", EnableVIP);
        Write("Buttons Show Delay", IapShowButtonsAtInter);
        Write("VIP duration seconds", VipDurationSeconds);
        Write("Free VIP duration seconds", FreeTrialVipDurationSeconds);
        Write("Enable Vip At Quest ID", EnableVipAtQuestID);
        Write("Vip Gems Count", VipGemsCount);
        Write("Vip Coins Count", VipCoinsCount);
        Write("No ads Gems Count", NoadsGemsCount);
        Write("No ads Coins Count", NoadsCoinsCount);
        WriteAll(ForceVip + " {0}", ForceVipAtQuestID);
        WriteAll(ForceFreeVip + " {0}", ForceFreeVipAtQuestID);
        WriteAll(NoAdsAtInter + " {0}", NoadsShowAtInters);
        WriteAll(VipAtReward + " {0}", VipShowAtReward);
        WriteAll(GemsCount, ShopGemsCount);
        WriteAll(CoinsCount, ShopCoinsCountCalculator.CoinsCount);
        WriteAll(Multiplier, ShopCoinsCountCalculator.MultiplicatorByLevel);
        WriteAll(CoinsPrice, ShopCoinsPrice);

        void Write(string key, object value) => table.InsertRow(new TableData.Row(key, (Value, value)), insertType);

        void WriteAll<T>(string key, IEnumerable<T> values)
        {
            foreach (var (i, value) in values.Index())
                Write(Numbered(key, i), value!);
        }
    }

    static string Numbered(string key, int index) => string.Format(CultureInfo.InvariantCulture, key, index + 1);

    static T Read<T>(ITableData<TableData.Row> table, string key, T current) where T : struct, IParsable<T> =>
        table.GetRow(key)?.TryGetValue(Value, current) ?? current;

    static void Read(ITableData<TableData.Row> table, string key, ref int amount) =>
        amount = table.GetRow(key)?.TryGetValue(Value, amount, 0, int.MaxValue) ?? amount;

    static void Read(ITableData<TableData.Row> table, string key, int[] amounts)
    {
        for (int i = 0; i < amounts.Length; i++)
            Read(table, Numbered(key, i), ref amounts[i]);
    }

    static void Read(ITableData<TableData.Row> table, string key, float[] factors)
    {
        for (int i = 0; i < factors.Length; i++)
            factors[i] = table.GetRow(Numbered(key, i))?.TryGetValue(Value, factors[i], 0, 1e6f) ?? factors[i];
    }

    /// <summary>Replaces the whole list with the table's rows, so an entry that the table leaves out is
    /// removed.</summary>
    static void Replace(ITableData<TableData.Row> table, string key, List<int> list)
    {
        int most = table.GetRows().Count(row => row.RowKey.Contains(key, StringComparison.Ordinal));
        list.Clear();
        for (int i = 0; i < most; i++)
            if (table.GetRow(Numbered(key + " {0}", i)) is { } row)
                list.Add(row.TryGetValue(Value, 0));
    }
}
