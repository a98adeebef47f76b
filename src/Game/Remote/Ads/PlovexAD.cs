using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Ads;

/// <summary>Shows the advertisements of the online services, one at a time. Every request is answered, so that nothing
/// waits for a film that never comes.</summary>
public sealed class PlovexAD : Component, IAdvertising
{
    bool adPlaying;

    public required ADSettings settings;

    public bool NoAdsEnabled => Plovex.isPremium;

    public bool ShowInterstitial(string place, Action? onHide)
    {
        if (!IsInterstitialAvailable(place) || adPlaying)
        {
            onHide?.Invoke();
            return false;
        }
        Note($"show inter:{place}");
        adPlaying = true;
        if (Plovex.showInterstitial(place, Close, false))
            return true;
        Close();
        return false;

        void Close() => End(onHide);
    }

    public bool ShowRewarded(string place, Action<bool>? onReward)
    {
        if (!IsRewardedAvailable(place) || adPlaying)
        {
            onReward?.Invoke(false);
            return false;
        }
        Note($"show reward: {place}");
        adPlaying = true;
        Plovex.showRewarded(place, isEarned => End(() => onReward?.Invoke(isEarned)));
        return true;
    }

    public void ShowBanner() => Plovex.showBanner();
    public void HideBanner() => Plovex.hideBanner();
    public void ShowRateUs() => Plovex.showRateAppPopup();
    public bool IsADPlaying() => adPlaying;
    public bool IsInterstitialAvailable(string place) => Plovex.isInterstitialAvailable(place, false);
    public bool IsRewardedAvailable(string place) => Plovex.isRewardedAvailable(place);
    public void TrackRewardedOffer(string place) => Plovex.trackRewardedOffer(place, "");

    public void SetNoAds(bool state)
    {
        if (state)
            Plovex.enablePremium();
        else
            Plovex.disablePremium();
    }

    /// <summary>Calls back while the film still counts as playing, so another film that the callback asks for is
    /// refused.</summary>
    void End(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        finally
        {
            adPlaying = false;
        }
    }

    void Note(string text)
    {
        if (settings.enabledLogs)
            Log.Message(text);
    }
}
