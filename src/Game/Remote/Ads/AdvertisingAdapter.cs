using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Remote.Ads;

/// <summary>The one door to advertisements. Where nobody provides any, interstitials are over at once and rewards are
/// granted. The first one outlives scenes; a later one takes its whole object away.</summary>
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

    /// <summary>The player wants to see a film, and there is none.</summary>
    public static event Action? OnNoRewarded;

    public static AdvertisingAdapter? instance { get; private set; }
    public static IAdvertising? advertising { get; private set; }

    /// <summary>Since the game was started, those included that were over at once.</summary>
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

    /// <summary>The callback learns whether the reward was earned.</summary>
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
        Log.Message($"show reward: {place}");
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
            Log.Error("AD placement = empty");
        else
            provider.TrackRewardedOffer(place);
    }

    /// <summary>Null while requests are answered without an advertisement.</summary>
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
