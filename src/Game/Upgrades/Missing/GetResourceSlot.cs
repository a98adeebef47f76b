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

/// <summary>One offer to get a missing item, for a film or for gems. When too many items are missing to show all
/// offers, there is one slot for each item instead, which leads to that item's offers.</summary>
public sealed class GetResourceSlot : UIElement
{
    public enum Slot_State
    {
        Select = 0,
        Reward = 1,
        Gems = 2,
    }

    const string TooLittleColour = "#C4423A";
    const string EnoughColour = "#3B8528";

    CharacterInventoryCollection Bag =>
        field ??= DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
    bool needTrackRewardOffer;

    public required Slot_State slotState;
    public required Image resIcon;
    public required Label resAmountText;

    /// <summary>The button for a film, if this is an offer for a film.</summary>
    public RewardVipButtonStateController? film;

    /// <summary>The button for gems, if this is an offer for gems.</summary>
    public GemsButtonController? gems;

    public event Action<GetResourceSlot>? OnSelect;

    public InventoryElement Item { get; private set; } = null!;

    /// <summary>Number of items that this offer gives. In a slot that leads to an item's offers: the number needed in
    /// all.</summary>
    public int Amount { get; private set; }

    /// <summary>Returns a text such as "9/15". The first number is red until it is high enough, then green.</summary>
    public static string Tell(int owned, int needed) =>
        string.Create(CultureInfo.InvariantCulture,
            $"<color={(owned < needed ? TooLittleColour : EnoughColour)}>{owned}</color>/{needed}");

    /// <summary>Returns the name under which films for this item are reported, such as
    /// "ad_rewarded_resource_get_super_glue".</summary>
    public static string GetAdPlacement(InventoryElement item) =>
        "ad_rewarded_resource_get_"
            + StringUtilities.ToLowerAndUnderscore(
            StringUtilities.AddSpacesToSentence(item.name, preserveAcronyms: false));

    protected override void OnCreate()
    {
        film?.OnGet += GetResourcesRV;
        gems?.OnConsume += _ => GetResources();
    }

    protected override void OnEnable() => Bag.OnChanged += Count;
    protected override void OnDisable() => Bag.OnChanged -= Count;

    /// <summary>Reports the next offer as newly shown to the player.</summary>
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
        if (!needTrackRewardOffer || film is not { IsButtonInteractable: true })
            return;
        needTrackRewardOffer = false;
        Report(RewardType.Screen);
    }

    public void SelectResource() => OnSelect?.Invoke(this);

    void Count()
    {
        if (slotState == Slot_State.Select)
            resAmountText.text = Tell(Bag.GetAmount(Item), Amount);
    }

    /// <summary>Called when the film has been watched, or when the VIP pack made it unnecessary. If more is missing,
    /// the next film is a new offer.</summary>
    void GetResourcesRV()
    {
        Report(RewardType.Use);
        needTrackRewardOffer = true;
        GetResources();
    }

    void GetResources() => Bag.Add(Item, Amount);

    void Report(RewardType what) =>
        OfferReport.Track(what, "get_resource", film!.adPlacement, VideoCountGroupService.GroupType.GiveResources);
}
