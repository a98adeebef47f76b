using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>"+120": how much is in a pack. Coins become more as the village grows.</summary>
public sealed class PurchaseCurrencyView : Component
{
    public required MoneyType currencyType;

    /// <summary>From 0 on.</summary>
    public required int tierID;
    public required PurchasesConfig purchaseConfig;
    public required Label purchaseCountText;

    /// <summary>The pack may have a name.</summary>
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
