namespace Dunefall.Game.Remote.Ads;

/// <summary>Shows advertisements. A place is the name of the moment in the game at which one is shown.</summary>
public interface IAdvertising
{
    /// <summary>Returns false if nothing is shown. The callback has already been called then.</summary>
    bool ShowInterstitial(string place, Action? onHide);

    /// <summary>Returns false if nothing is shown. The callback has already been called with false then. It gets true
    /// only if the player has watched the film to its end.</summary>
    bool ShowRewarded(string place, Action<bool>? onReward);
    void ShowBanner();
    void HideBanner();
    void ShowRateUs();
    bool IsADPlaying();
    void SetNoAds(bool state);
    bool IsInterstitialAvailable(string place);
    bool IsRewardedAvailable(string place);

    /// <summary>Reports that the player was offered a film.</summary>
    void TrackRewardedOffer(string place);

    /// <summary>True if the player has paid for a game without interstitials.</summary>
    bool NoAdsEnabled { get; }
}
