using System;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using static Dunefall.Game.Interface.Widgets.FilmButton;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>Gives a gift for a film. Energy can be had for gems once all films are used up.</summary>
public sealed class RewardVipButtonStateController : FilmOffer
{
    /// <summary>Names the offer to whoever shows the film.</summary>
    public required string adPlacement;

    /// <summary>Writes its price on the button when it takes over.</summary>
    public GemsButtonController? gems;

    /// <summary>A film begins, and is over.</summary>
    public event Action? OnStartAD;
    public event Action? OnEndAD;

    /// <summary>The gift is the player's.</summary>
    public event Action? OnGet;

    public override bool IsOnlyVideoWithoutCounter =>
        base.IsOnlyVideoWithoutCounter || Plovex.gameConfig.disable_IAP == 1;

    public override void UpdateState()
    {
        base.UpdateState();
        if (GetState == Counter_State.Gems)
            gems!.UpdateData(RootDatabase.Get<GemsCurrencyConfig>()!.GetRubyPriceForEnergy(), adPlacement);
    }

    public override void WatchVideoAD()
    {
        if (GetState == Counter_State.Gems)
            gems!.Consume();
        else
            base.WatchVideoAD();
    }

    protected override Counter_State WhenUsedUp => gems is null ? Counter_State.Disabled : Counter_State.Gems;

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
