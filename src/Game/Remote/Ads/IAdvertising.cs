using System;

namespace Dunefall.Game.Remote.Ads;

/// Whoever can show advertisements. Places name the moment in the game.
public interface IAdvertising
{
    /// False when nothing is shown; then the callback has already run.
    bool ShowInterstitial(string place, Action? onHide);

    /// False when nothing is shown; then the callback has already got false. It gets true only for a film seen to its end.
    bool ShowRewarded(string place, Action<bool>? onReward);
    void ShowBanner();
    void HideBanner();
    void ShowRateUs();
    bool IsADPlaying();
    void SetNoAds(bool state);
    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);

    /// The player was offered a film.
    void TrackRewardedOffer(string place);

    /// The player has paid for a game without interstitials.
    bool NoAdsEnabled { get; }
}
