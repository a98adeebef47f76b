/*
 * Supplies the visibility condition and bonus amounts with which OfferPopup runs this offer.
 */
using Dunefall.Game.Monetisation.Purchases;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Offers the game without advertisements.</summary>
public sealed class UINoAdsPopup : OfferPopup
{
    /// <summary>
    /// VIP hides it too, so the shop's offer can return when VIP ends.
    /// </summary>
    public override bool ShowPopup => !IAPHandler.noadsEnabled && !IAPHandler.HasVIP;

    protected override (int gems, int coins) Bonus => (config.NoadsGemsCount, config.NoadsCoinsCount);
}
