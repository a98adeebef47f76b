using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Reports;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>A pack of gems that costs no money. The first ones are free, and then each of them costs a film, or nothing
/// with VIP. After that, the player has to wait.</summary>
public sealed class ShopButtonStateController : Component
{
    public enum State
    {
        /// <summary>The pack can only be bought.</summary>
        Buy = 0,
        Free = 1,
        Video = 2,
        VIP = 3,

        /// <summary>The player has taken all packs and has to wait.</summary>
        Disabled = 4,
    }

    public const string Placement = "ad_rewarded_get_gems";

    /// <summary>Seconds after a free pack in which the film can't be started. Its button appears right where the free
    /// pack's was, and one tap too many must not start a film.</summary>
    const float SecondsToNotice = 1.2f;

    CountGroup groupInstance = null!;
    State state;

    /// <summary>Offers free packs and packs for a film. Otherwise, the pack can only be bought.</summary>
    public bool useVideo = true;

    /// <summary>Button that appears if the pack can only be bought.</summary>
    public SceneObject? buy;

    /// <summary>Button for the free packs.</summary>
    public required SceneObject free;

    /// <summary>Button that appears when the free packs are used up.</summary>
    public required RewardVipButtonStateController film;

    /// <summary>Raised when the player gets a pack.</summary>
    public event Action? OnWatch;

    /// <summary>Gives the player a free pack. It is counted first, because giving it saves the game, and he mustn't get
    /// it twice.</summary>
    public void WatchFree()
    {
        if (state != State.Free)
            return;
        groupInstance.Count();
        OnWatch?.Invoke();
        UpdateState();
        film.Get<Button>()!.Rest(SecondsToNotice);
    }

    public void UpdateState()
    {
        var former = state;
        state = FindState();
        buy?.SetActive(state == State.Buy);
        free.SetActive(state == State.Free);
        film.sceneObject.SetActive(state is not (State.Buy or State.Free));
        // Right after a free pack, the player hasn't asked for another offer, so none is reported.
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

    State FindState()
    {
        if (!useVideo)
            return State.Buy;
        if (groupInstance.IsFree)
            return State.Free;
        if (groupInstance.WatchedCount >= groupInstance.WatchedCountMax)
            return State.Disabled;
        return IAPHandler.HasVIP ? State.VIP : State.Video;
    }

    static void Report(CustomEventsService.RewardType what) =>
        OfferReport.Track(what, "get_resource", Placement, GroupType.ShopGems);
}
