using System;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Ads;

/// The one door to advertisements. Nobody provides any, so interstitials are over at once and rewards are granted.
public static class AdvertisingAdapter
{
    static AdvertisingAdapter() => ProcessState.OnReset(() =>
    {
        (OnShowInterstitial, OnShowRewarded) = (null, null);
        (ShowedInterstitialsSessionCount, ShowedRewardsSessionCount) = (0, 0);
    });

    public static event Action? OnShowInterstitial;
    public static event Action? OnShowRewarded;

    /// Since the game was started.
    public static int ShowedInterstitialsSessionCount { get; set; }
    public static int ShowedRewardsSessionCount { get; set; }

    public static void ShowInterstitialAd(string place, Action? onHideCallback = null)
    {
        ShowedInterstitialsSessionCount++;
        OnShowInterstitial?.Invoke();
        onHideCallback?.Invoke();
    }

    /// The callback learns whether the reward was earned.
    public static void ShowRewardedAd(Action<bool> callback, string place)
    {
        Log.Message($"show reward: {place}");
        ShowedRewardsSessionCount++;
        OnShowRewarded?.Invoke();
        callback(true);
    }

    public static void TrackRewardedOffer(string place) => Log.Message($"track rewarded offer: {place}");
}
