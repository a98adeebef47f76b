using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Shows how many coins or gems are in a pack, for example "+120". Packs of coins grow with the
/// village.</summary>
public sealed class PurchaseCurrencyView : Component
{
    public required MoneyType currencyType;

    /// <summary>Number of the pack, counted from 0.</summary>
    public required int tierID;
    public required PurchasesConfig purchaseConfig;
    public required Label purchaseCountText;

    /// <summary>Shows the name of the pack. Null if it has none.</summary>
    public Label? titleText;
    public string title = "";
    public Colour titleColor = Colour.White;

    protected override void OnEnable()
    {
        int count = currencyType == MoneyType.HardCurrency ? purchaseConfig.ShopGemsCount[tierID]
            : purchaseConfig.ShopCoinsCountCalculator.GetPricesWithLevel(TreeLevel.Get())[tierID];
        purchaseCountText.text = $"+{count}";
        if (titleText is not null)
        {
            titleText.text = title;
            titleText.colour = titleColor;
        }
    }
}
