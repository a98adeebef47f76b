using System;
using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Prices;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>A way to something that is missing: so much of it for a film or for gems. Where too many things are missing
/// to show all ways at once, each has one that leads to its own.</summary>
public sealed class GetResourceSlot : UIElement
{
    public enum Slot_State
    {
        Select = 0,
        Reward = 1,
        Gems = 2,
    }

    const string TooLittle = "#C4423A";
    const string Enough = "#3B8528";

    CharacterInventoryCollection bag = null!;
    bool needTrackRewardOffer;

    public required Slot_State slotState;
    public required Image resIcon;
    public required Label resAmountText;

    /// <summary>By which it is paid, if it is.</summary>
    public RewardVipButtonStateController? film;
    public GemsButtonController? gems;

    public event Action<GetResourceSlot>? OnSelect;

    public InventoryElement Item { get; private set; } = null!;

    /// <summary>That this way gives, or that is needed in all.</summary>
    public int Amount { get; private set; }

    /// <summary>"9/15", the first number red until it is enough.</summary>
    public static string Tell(int owned, int needed) =>
        string.Create(CultureInfo.InvariantCulture,
            $"<color={(owned < needed ? TooLittle : Enough)}>{owned}</color>/{needed}");

    /// <summary>"ad_rewarded_resource_get_super_glue"</summary>
    public static string GetAdPlacement(InventoryElement item) =>
        "ad_rewarded_resource_get_"
            + StringUtilities.ToLowerAndUnderscore(
            StringUtilities.AddSpacesToSentence(item.name, preserveAcronyms: false));

    protected override void OnCreate()
    {
        bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
        film?.OnGet += GetResourcesRV;
        gems?.OnConsume += _ => GetResources();
    }

    protected override void OnEnable() => bag.OnChanged += Count;
    protected override void OnDisable() => bag.OnChanged -= Count;

    /// <summary>What is offered next is new to the player.</summary>
    public void SetNeedTrackRewardOffer()
    {
        needTrackRewardOffer = true;
        gems?.SetNeedTrackRewardOffer();
    }

    public void InitOrUpdate(InventoryElement item, int amount)
    {
        (Item, Amount, resIcon.sprite) = (item, amount, item.DefaultIcon);
        resAmountText.text = "+" + amount.ToString(CultureInfo.InvariantCulture);
        Count();
        film?.adPlacement = GetAdPlacement(item);
        gems?.UpdateData(RootDatabase.Get<GemsCurrencyConfig>()!.GetElementGemsPrice(item, amount),
            GetAdPlacement(item));
        if (needTrackRewardOffer && film is { IsButtonInteractable: true })
            Report(RewardType.Screen);
        needTrackRewardOffer = false;
    }

    public void SelectResource() => OnSelect?.Invoke(this);

    void Count()
    {
        if (slotState == Slot_State.Select)
            resAmountText.text = Tell(bag.GetAmount(Item), Amount);
    }

    /// <summary>The film was seen, or VIP spared it.</summary>
    void GetResourcesRV()
    {
        Report(RewardType.Use);
        GetResources();
    }

    void GetResources() => bag.Add(Item, Amount);

    void Report(RewardType what) =>
        OfferReport.Track(what, "get_resource", film!.adPlacement, VideoCountGroupService.GroupType.GiveResources);
}
