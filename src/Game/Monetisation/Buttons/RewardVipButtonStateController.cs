using Dunefall.Game.Core.Assets;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using static Dunefall.Game.Interface.Widgets.FilmButton;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>Gives a reward for watching a film. Once all films are used up, the button can sell the reward for
/// gems.</summary>
public sealed class RewardVipButtonStateController : FilmOffer
{
    /// <summary>Name of the offer, which the advertising service gets with each film.</summary>
    public required string adPlacement;

    /// <summary>Sells the reward once all films are used up. Null if it isn't for sale.</summary>
    public GemsButtonController? gems;

    /// <summary>Raised when a film begins.</summary>
    public event Action? OnStartAD;

    /// <summary>Raised when a film has ended, whether it was watched to its end or not.</summary>
    public event Action? OnEndAD;

    /// <summary>Raised when the player gets the reward.</summary>
    public event Action? OnGet;

    public override bool IsOnlyVideoWithoutCounter =>
        base.IsOnlyVideoWithoutCounter || Plovex.gameConfig.IsShopClosed;

    public override void UpdateState()
    {
        base.UpdateState();
        gems?.Enabled = GetState == Counter_State.Gems;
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
