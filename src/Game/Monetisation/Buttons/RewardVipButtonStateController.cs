using System;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Monetisation.Buttons;

/// Gives a gift for a film. Energy can be had for gems once all films are used up.
public sealed class RewardVipButtonStateController : FilmOffer
{
    /// Names the offer to whoever shows the film.
    public required string adPlacement;

    /// Writes its price on the button when it takes over.
    public GemsButtonController? gems;

    /// A film begins, and is over.
    public event Action? OnStartAD, OnEndAD;

    /// The gift is the player's.
    public event Action? OnGet;

    public override bool IsOnlyVideoWithoutCounter => base.IsOnlyVideoWithoutCounter || Plovex.gameConfig.disable_IAP == 1;

    public override void UpdateState()
    {
        base.UpdateState();
        if (GetState == FilmButton.Price.Gems)
            gems!.UpdateData(RootDatabase.Get<GemsCurrencyConfig>()!.GetRubyPriceForEnergy(), adPlacement);
    }

    public override void WatchVideoAD()
    {
        if (GetState == FilmButton.Price.Gems)
            gems!.Consume();
        else
            base.WatchVideoAD();
    }

    protected override FilmButton.Price WhenUsedUp => gems is null ? FilmButton.Price.Wait : FilmButton.Price.Gems;

    protected override void Watch()
    {
        OnStartAD?.Invoke();
        AdvertisingAdapter.ShowRewardedAd(isWatched =>
        {
            CountVideo(isWatched);
            if (isWatched)
            {
                OnGet?.Invoke();
                Keep();
            }
            OnEndAD?.Invoke();
        }, adPlacement);
    }

    protected override void Take() => OnGet?.Invoke();
}
