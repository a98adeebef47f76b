using System;

namespace Dunefall.Game.Remote.Ads;

/// <summary>Whoever can show advertisements. Places name the moment in the game.</summary>
public interface IAdvertising
{
    /// <summary>False when nothing is shown; then the callback has already run.</summary>
    bool ShowInterstitial(string place, Action? onHide);

    /// <summary>False when nothing is shown; then the callback has already got false. It gets true only for a film seen
    /// to its end.</summary>
    bool ShowRewarded(string place, Action<bool>? onReward);
    void ShowBanner();
    void HideBanner();
    void ShowRateUs();
    bool IsADPlaying();
    void SetNoAds(bool state);
    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);

    /// <summary>The player was offered a film.</summary>
    void TrackRewardedOffer(string place);

    /// <summary>The player has paid for a game without interstitials.</summary>
    bool NoAdsEnabled { get; }
}
