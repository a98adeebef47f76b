using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Reports;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Monetisation.Shop;

/// The button of the pack that costs no money: free at first, then for a film, or for nothing with VIP, until it has to
/// wait.
public sealed class ShopButtonStateController : Component
{
    public enum State
    {
        Buy = 0,
        Free = 1,
        Video = 2,
        VIP = 3,
        /// All are taken for now.
        Disabled = 4,
    }

    const string Reward = "get_resource", Source = "ad_rewarded_get_gems";

    CountGroup groupInstance = null!;
    State state;
    int shownSecond;

    /// What is seen in each state.
    public required Dictionary<State, SceneObject> states;
    public required Label timeText;
    public required Label[] videoCountText;
    public string adPlacement = Source;

    /// Off for what is only sold.
    public bool useVideo = true;

    /// The pack is the player's.
    public event Action? OnWatch;

    /// To that state; and whether it was free before.
    public event Action<State, bool>? onStateChange;

    int Left => groupInstance.WatchedCountMax - groupInstance.WatchedCount;

    CustomEventsService.CurrencyType Currency => IAPHandler.HasVIP ? CustomEventsService.CurrencyType.Vip : CustomEventsService.CurrencyType.Video;

    public void WatchVideoAD()
    {
        if (state == State.VIP)
            Take();
        else if (state == State.Video && Left > 0)
            AdvertisingAdapter.ShowRewardedAd(isEarned =>
            {
                if (isEarned)
                    Take();
                else
                    UpdateState();
            }, adPlacement);
    }

    public void WatchFree()
    {
        if (state == State.Free)
            Take();
    }

    public void UpdateState() => SetState(
        !useVideo ? State.Buy
        : groupInstance.IsFree ? State.Free
        : Left <= 0 ? State.Disabled
        : IAPHandler.HasVIP ? State.VIP : State.Video);

    public void ScreenRewardTrackOffer()
    {
        if (Currency == CustomEventsService.CurrencyType.Vip)
            CustomEventsService.ScreenCustomTrackRewardOffer(Reward, Source, Currency.ToString());
        else
            AdvertisingAdapter.TrackRewardedOffer(Source);
    }

    public void UseRewardTrackOffer() => CustomEventsService.UseCustomTrackRewardOffer(Reward, new CustomEventsService.CustomRewardData
    {
        count = 1, total = Left, source = Source, currency = IAPHandler.HasVIP ? "vip" : "none",
    }, Currency.ToString());

    protected override void OnCreate() => groupInstance = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(GroupType.ShopGems)!;

    protected override void OnEnable()
    {
        onStateChange += ReportOffer;
        groupInstance.OnChangeState += UpdateState;
        IAPHandler.onVipDisabled += UpdateState;
        UpdateState();
    }

    protected override void OnDisable()
    {
        onStateChange -= ReportOffer;
        groupInstance.OnChangeState -= UpdateState;
        IAPHandler.onVipDisabled -= UpdateState;
    }

    protected override void Update()
    {
        if (state is not (State.Video or State.Disabled) || shownSecond == (int)groupInstance.SecondsPassed)
            return;
        shownSecond = (int)groupInstance.SecondsPassed;
        timeText.text = LocalizationUtilities.GetLocalizationTime(groupInstance.CalculateTimeLeft(), LocalizationUtilities.TimeType.Reduced, removeColon: true);
    }

    /// Counted before it is given: giving saves the game, and nobody gets it twice.
    void Take()
    {
        groupInstance.Count();
        OnWatch?.Invoke();
        UpdateState();
    }

    void SetState(State next)
    {
        bool wasFree = state == State.Free;
        (state, shownSecond) = (next, -1);
        foreach (var (kind, view) in states)
            view.SetActive(kind == next);
        foreach (var text in videoCountText)
            text.text = LocalizationConfig.GetLocalizationFromKey("film_left", $"{Left} left");
        onStateChange?.Invoke(next, wasFree);
    }

    void ReportOffer(State offered, bool wasFree)
    {
        if (offered is State.Video or State.VIP && !wasFree)
            ScreenRewardTrackOffer();
    }
}
