using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Reports;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>The pack that costs no money: free at first, then for a film, or for nothing with VIP, until it has to
/// wait.</summary>
public sealed class ShopButtonStateController : Component
{
    public enum State
    {
        Free = 1,
        Video = 2,
        VIP = 3,
        /// <summary>All are taken for now.</summary>
        Disabled = 4,
    }

    public const string Placement = "ad_rewarded_get_gems";

    CountGroup groupInstance = null!;
    State state;

    /// <summary>The button of the free one, and the one that takes its place.</summary>
    public required SceneObject free;
    public required RewardVipButtonStateController film;

    /// <summary>The pack is the player's.</summary>
    public event Action? OnWatch;

    /// <summary>Counted before it is given: giving saves the game, and nobody gets it twice.</summary>
    public void WatchFree()
    {
        if (state != State.Free)
            return;
        groupInstance.Count();
        OnWatch?.Invoke();
        UpdateState();
    }

    public void UpdateState()
    {
        var former = state;
        state = groupInstance.IsFree ? State.Free
            : groupInstance.WatchedCount >= groupInstance.WatchedCountMax ? State.Disabled
            : IAPHandler.HasVIP ? State.VIP : State.Video;
        free.SetActive(state == State.Free);
        film.sceneObject.SetActive(state != State.Free);
        // Who has just taken the free one didn't ask for more.
        if (state != former && former != State.Free && state is State.Video or State.VIP)
            Report(CustomEventsService.RewardType.Screen);
    }

    protected override void OnCreate()
    {
        groupInstance = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(GroupType.ShopGems)!;
        film.OnGet += () =>
        {
            Report(CustomEventsService.RewardType.Use);
            OnWatch?.Invoke();
            UpdateState();
        };
    }

    protected override void OnEnable()
    {
        groupInstance.OnChangeState += UpdateState;
        UpdateState();
    }

    protected override void OnDisable() => groupInstance.OnChangeState -= UpdateState;

    static void Report(CustomEventsService.RewardType what) =>
        OfferReport.Track(what, "get_resource", Placement, GroupType.ShopGems);
}
