/*
 * Compares the player's gems with the pack's price, then adds the coins, takes the gems and saves,
 * without going through IAPHandler. Listeners learn the result from one of two events.
 */
using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Sells a pack of coins for gems.</summary>
public sealed class PurchaseCoinsSlot : Component
{
    public required PurchasesConfig purchaseConfig;

    /// <summary>Number of the pack, counted from 0.</summary>
    public required int coinTier;
    public required Label priceText;

    public event Action? OnSuccesfullPurchase;
    public event Action? OnTooFewGems;

    /// <summary>
    /// In gems. The pack's number must be a valid index both here and in CoinsCount.
    /// </summary>
    int Price => purchaseConfig.ShopCoinsPrice[coinTier];

    public void PurchaseItem()
    {
        var wallet = User.GetData();
        // A balance equal to the price is enough: at a price of 50, 50 gems buy the pack and 49
        // don't.
        if (wallet.GetMoneys(moneyType: MoneyType.HardCurrency) < Price)
        {
            OnTooFewGems?.Invoke();
            return;
        }
        string place = "shop_coin_tier_" + coinTier.ToString(CultureInfo.InvariantCulture);
        // GetPricesWithLevel returns numbers of coins here: 100 coins at a factor of 1.5 give 150.
        wallet.AddMoneys(
            purchaseConfig.ShopCoinsCountCalculator.GetPricesWithLevel(TreeLevel.Get())[coinTier],
            MoneyType.SoftCurrency,
            animateTime: 0,
            place: place);
        wallet.RemoveMoneys(Price, MoneyType.HardCurrency, animateTime: 0, place: place);
        UIMoneys.UpdateAllMoneys(counter: true, MoneyType.HardCurrency, forceUpdate: true);
        // Comes after both changes, so that this save holds the coins together with their payment.
        wallet.SaveData();
        UISounds.Instance?.PlayBuySound();
        OnSuccesfullPurchase?.Invoke();
    }

    protected override void OnEnable() => priceText.text = Price.ToString(CultureInfo.InvariantCulture);
}
