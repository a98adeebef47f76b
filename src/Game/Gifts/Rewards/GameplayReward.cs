using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Expeditions.Levels;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Remote.Ads;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>A gift that lies in the world. It begins hidden, and is visible while a gift of its kind is available and
/// there is work for it.</summary>
public sealed class GameplayReward : Component, IPickaxeReward
{
    const string Offer = "tools";

    bool isShowed;
    CountGroup? groupInstance;
    Player_DiggingSand? vacuum;

    public required GameplayRewardType Type;

    /// <summary>Name that reports use for the film which earns this gift. If this is empty, they use the name of the
    /// gift's kind.</summary>
    public string overrideAdPlacement = "";

    /// <summary>Seconds until the next gift of this kind appears.</summary>
    public float cooldown;

    /// <summary>Seconds for which the hero can use the gift.</summary>
    public float duration;

    /// <summary>Raised before <see cref="cooldown"/> is read, so that the owner can update it.</summary>
    public event Action? OnGetCooldown;

    /// <summary>Raised before <see cref="duration"/> is read, so that the owner can update it.</summary>
    public event Action? OnGetDuration;

    public event Action? OnHide;
    public event Action? OnShow;
    public event Action? OnUse;
    public event Action? OnStartCooldown;

    /// <summary>If this is false, the gift never becomes visible again.</summary>
    public bool IsEnabled { get; private set; } = true;
    public GameplayRewardsService.GameplayRewardData SharedData { get; private set; } = null!;

    public float Cooldown
    {
        get
        {
            OnGetCooldown?.Invoke();
            return cooldown;
        }
    }

    public float Duration
    {
        get
        {
            OnGetDuration?.Invoke();
            return duration;
        }
    }

    public float CurrentCooldown => SharedData?.Cooldown ?? 0;

    /// <summary>Name that reports use for the film which earns this gift.</summary>
    public string AdPlacement => overrideAdPlacement != "" ? overrideAdPlacement : Type switch
    {
        GameplayRewardType.Monowheel => "ad_rewarded_pick_up_monowheel",
        GameplayRewardType.SuperPickaxe => "ad_rewarded_super_pickaxe",
        GameplayRewardType.SuperHoover => "ad_rewarded_super_hoover",
        _ => "ad_rewarded_gold_chest",
    };

    public GroupType FilmGroup => Type == GameplayRewardType.GoldChest ? GroupType.GoldChest : GroupType.RVTools;

    protected override void OnCreate()
    {
        var service = DiNodeExternal.Get<GameplayRewardsService>()!;
        service.AddReward(this);
        SharedData = service.GetSharedData(Type);
    }

    protected override void OnStart() =>
        vacuum = DiNodeExternal.Get<PlayerRoot>()?.GetInChildren<Player_DiggingSand>(includeInactive: true);

    protected override void OnEnable()
    {
        SharedData.OnStartCooldown += StartCooldown;
        if (SharedData.IsCooldown)
            StartCooldown();
    }

    protected override void Update()
    {
        if (!SharedData.IsCooldown && !SharedData.IsUse && HasWork)
            Activate();
        else
            Deactivate();
    }

    protected override void OnDisable() => SharedData.OnStartCooldown -= StartCooldown;

    public void Use()
    {
        SharedData.Use();
        OnUse?.Invoke();
    }

    public void SetEnable(bool isEnabled) => IsEnabled = isEnabled;

    public void Deactivate()
    {
        if (!isShowed)
            return;
        isShowed = false;
        OnHide?.Invoke();
    }

    /// <summary>Removes the super pickaxe from journeys on which it isn't offered.</summary>
    void IPickaxeReward.SwitchOff()
    {
        if (Type != GameplayRewardType.SuperPickaxe)
            return;
        SetEnable(false);
        Deactivate();
        sceneObject.SetActive(false);
    }

    /// <summary>Reports that the player sees the offer.</summary>
    public void ScreenRewardTrackOffer() => RewardTrackOffer(RewardType.Screen, Currency);

    /// <summary>Reports that the player has taken the offer.</summary>
    public void UseRewardTrackOffer() => RewardTrackOffer(RewardType.Use, Currency);

    bool HasWork => Type switch
    {
        GameplayRewardType.SuperHoover => vacuum?.HasSandToDig() == true,
        GameplayRewardType.SuperPickaxe => HasAnythingToStrike(),
        _ => true,
    };

    static CurrencyType Currency => IAPHandler.HasVIP ? CurrencyType.Vip : CurrencyType.Video;

    static bool HasAnythingToStrike()
    {
        foreach (var one in World.actualWorld?.extractableResources ?? [])
            if (one != null && one is { IsDestructed: false, IsLockExtracion: false, sceneObject.IsActive: true })
                return true;
        return false;
    }

    void Activate()
    {
        if (isShowed || !IsEnabled)
            return;
        isShowed = true;
        OnShow?.Invoke();
    }

    void StartCooldown()
    {
        Deactivate();
        OnStartCooldown?.Invoke();
    }

    void RewardTrackOffer(RewardType kind, CurrencyType currency)
    {
        if (kind == RewardType.Use)
        {
            groupInstance ??= DiNodeExternal.Get<VideoCountGroupService>()?.GetGroup(FilmGroup);
            var data = currency == CurrencyType.Vip
                ? new CustomRewardData
                {
                    source = AdPlacement, currency = "vip", count = 1,
                    total = groupInstance?.Left ?? 0,
                }
                : new CustomRewardData { source = AdPlacement, currency = "none" };
            UseCustomTrackRewardOffer(Offer, data, currency.ToString());
        }
        else if (isShowed && !SharedData.IsUse)
        {
            if (currency == CurrencyType.Vip)
                ScreenCustomTrackRewardOffer(Offer, AdPlacement, currency.ToString());
            else
                AdvertisingAdapter.TrackRewardedOffer(AdPlacement);
        }
    }
}
