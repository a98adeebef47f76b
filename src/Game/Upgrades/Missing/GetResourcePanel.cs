using System;
using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Prices;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Upgrades.Missing;

/// A thing that is missing. It can be searched for; a film gives a fixed amount of it, gems exactly what is missing.
public sealed class GetResourcePanel : Component
{
    const float SecondsToCount = 0.35f;
    const string TooLittle = "#C4423A", Enough = "#3B8528";

    CharacterInventoryCollection bag = null!;
    int amount, shown, filmAmount, gemsAmount;

    /// Its picture, and "9/15".
    public required UIResourceSlot resource;

    /// On both offers.
    public required Image filmIcon, gemsIcon;
    public required Label filmText, gemsText;
    public required RewardVipButtonStateController film;
    public required GemsButtonController gems;

    /// More of it is in the bag.
    public event Action? OnBuy;

    static GemsCurrencyConfig Prices => RootDatabase.Get<GemsCurrencyConfig>()!;

    InventoryElement Item => resource.Info!.item!;

    /// "ad_rewarded_resource_get_super_glue"
    public static string GetAdPlacement(InventoryElement item) =>
        "ad_rewarded_resource_get_" + StringUtilities.ToLowerAndUnderscore(StringUtilities.AddSpacesToSentence(item.name, preserveAcronyms: false));

    protected override void OnCreate()
    {
        bag = DiNodeExternal.Get<CharacterInventoryCollection>(CharacterInventory.PlayerCollection)!;
        film.OnGet += () =>
        {
            OfferReport.Track(RewardType.Use, "get_resource", film.adPlacement, VideoCountGroupService.GroupType.GiveResources);
            Get(filmAmount);
        };
        gems.OnConsume += _ => Get(gemsAmount);
    }

    public void Init(InventoryElement item, int amount)
    {
        this.amount = amount;
        resource.SetInfo(new() { key = item.name, icon = item.DefaultIcon, item = item, colorText = Palette.Plum }, useFormat: false);
        (filmIcon.sprite, gemsIcon.sprite) = (item.DefaultIcon, item.DefaultIcon);
        film.adPlacement = GetAdPlacement(item);
        gems.SetNeedTrackRewardOffer();
        if (film.IsButtonInteractable)
            OfferReport.Track(RewardType.Screen, "get_resource", film.adPlacement, VideoCountGroupService.GroupType.GiveResources);
        shown = bag.GetAmount(item);
        Write(shown);
        UpdateData();
    }

    /// What is complete stays, and can be had for what is to come.
    public void UpdateData()
    {
        int missing = amount - bag.GetAmount(Item);
        filmAmount = Prices.GetElementVideoCount(Item);
        gemsAmount = missing >= 1 ? missing : filmAmount;
        (filmText.text, gemsText.text) = (Plus(filmAmount), Plus(gemsAmount));
        gems.UpdateData(Prices.GetElementGemsPrice(Item, gemsAmount), film.adPlacement);
    }

    void Get(int count)
    {
        bag.Add(Item, count);
        int from = shown;
        shown = bag.GetAmount(Item);
        Tweening.KillOf(resource);
        Tweening.To(resource, () => from, value => Write((int)MathF.Round(value)), shown, SecondsToCount);
        var picture = resource.icon.transform;
        Tweening.KillOf(picture);
        picture.LocalScale = Vector3.One;
        picture.TweenPunchScale(new Vector3(0.1f), 1, vibrato: 3);
        OnBuy?.Invoke();
    }

    void Write(int owned) =>
        resource.countText.text = string.Create(CultureInfo.InvariantCulture, $"<color={(owned < amount ? TooLittle : Enough)}>{owned}</color>/{amount}");

    static string Plus(int count) => "+" + count.ToString(CultureInfo.InvariantCulture);
}
