using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote.Ads;

/// <summary>Handles all requests for advertisements. If nothing provides any, interstitials are over at once and
/// rewards are granted. The first component of this class outlives scenes; any later one destroys its own
/// object.</summary>
public sealed class AdvertisingAdapter : Component
{
    public required ADSettings settings;

    static AdvertisingAdapter() => ProcessState.OnReset(() =>
    {
        instance = null;
        advertising = null;
        OnShowInterstitial = null;
        OnShowRewarded = null;
        OnNoRewarded = null;
        ShowedInterstitialsSessionCount = 0;
        ShowedRewardsSessionCount = 0;
    });

    public static event Action? OnShowInterstitial;
    public static event Action? OnShowRewarded;

    /// <summary>Raised when the player wants to see a film but none is available.</summary>
    public static event Action? OnNoRewarded;

    public static AdvertisingAdapter? instance { get; private set; }
    public static IAdvertising? advertising { get; private set; }

    /// <summary>Number of interstitials since the game was started, including those that were over at once.</summary>
    public static int ShowedInterstitialsSessionCount { get; set; }
    public static int ShowedRewardsSessionCount { get; set; }

    public static bool isADPlaying => advertising?.IsADPlaying() ?? false;
    public static bool NoAdsEnabled => advertising?.NoAdsEnabled ?? false;

    protected override void OnCreate()
    {
        if (instance != null)
        {
            sceneObject.Destroy();
            return;
        }
        instance = this;
        advertising = Get<IAdvertising>();
        settings.enableAds = true;
        sceneObject.KeepAcrossScenes();
    }

    public static void ShowBanner() => Provider?.ShowBanner();
    public static void HideBanner() => Provider?.HideBanner();
    public static void ShowRateUs() => Provider?.ShowRateUs();
    public static void SetNoAds(bool state) => Provider?.SetNoAds(state);

    /// <summary>Calls back with true if the player has earned the reward.</summary>
    public static void ShowRewardedAd(Action<bool> callback, string place)
    {
        if (Provider is { } provider)
        {
            Note($"Show Rewarded. Placement ID: {place}");
            if (provider.ShowRewarded(place, callback))
                CountRewarded();
            else if (!isADPlaying)
                OnNoRewarded?.Invoke();
            return;
        }
        Log.Message($"show reward: {place}. No films are available, so the player gets the reward without one.");
        CountRewarded();
        callback(true);
    }

    public static void ShowInterstitialAd(string place, Action? onHideCallback = null)
    {
        if (Provider is { NoAdsEnabled: false } provider)
        {
            Note($"Show Inter. Placement ID: {place}");
            if (provider.ShowInterstitial(place, onHideCallback))
                CountInterstitial();
            return;
        }
        CountInterstitial();
        onHideCallback?.Invoke();
    }

    public static void TrackRewardedOffer(string place)
    {
        Log.Message($"track rewarded offer: {place}");
        if (Provider is not { } provider)
            return;
        if (place == "")
            Log.Error("AD placement = empty. The offer isn't reported.");
        else
            provider.TrackRewardedOffer(place);
    }

    /// <summary>The component that shows advertisements. Null while requests are answered without one.</summary>
    static IAdvertising? Provider => instance != null && instance!.settings.enableAds ? advertising : null;

    static void Note(string text)
    {
        if (instance!.settings.enabledLogs)
            Log.Message(text);
    }

    static void CountRewarded()
    {
        ShowedRewardsSessionCount++;
        OnShowRewarded?.Invoke();
    }

    static void CountInterstitial()
    {
        ShowedInterstitialsSessionCount++;
        OnShowInterstitial?.Invoke();
    }
}
