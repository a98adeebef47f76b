using System.Globalization;
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Remote.Texts;
using Xunit;

namespace Dunefall.Screens.Tests;

public sealed class ShopTests : InGame
{
    static UI_IAP_Shop Shop => UIManager.GetModule<UI_IAP_Shop>()!;
    static (int Gems, int Coins) Money =>
        (User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency), User.GetData().GetMoneys());

    protected override void Start()
    {
        base.Start();
        stage.Add(new SceneObject("Store") { new PurchaseService(), new IAPManager() });
        stage.RunUntil(IAPManager.IsInitialized);
    }

    [Fact]
    public void The_shop_buttons_appear_after_the_first_advertisement_and_stay_after_a_restart()
    {
        var buttons = UIManager.instance!.GetAllInChildren<OpenShopButton>(includeInactive: true);
        Assert.Equal([false, false], buttons.Select(static button => button.sceneObject.ActiveSelf));
        AdvertisingAdapter.ShowInterstitialAd("any");
        Assert.Equal([true, true], buttons.Select(static button => button.sceneObject.ActiveSelf));
        Restart();
        var button = UIManager.instance!.GetInChildren<OpenShopButton>()!;
        button.GetInChildren<Button>()!.Click();
        Assert.True(Shop.IsShowed);
        stage.Run(0.5);
        Assert.Equal(0, UIManager.GetModule<UIMoneys>()!.canvas.alpha);
        Shop.Hide();
        stage.Run(0.5);
        Assert.Equal((false, 1), (Shop.sceneObject.ActiveSelf, UIManager.GetModule<UIMoneys>()!.canvas.alpha));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void An_empty_counter_of_money_is_hidden_until_its_plus_leads_to_the_shop()
    {
        Assert.Equal("", Counters());
        User.GetData().AddMoneys(5, MoneyType.SoftCurrency, animateTime: 0);
        Assert.Equal("Cap", Counters());
        Restart();
        Assert.Equal("Cap", Counters());
        AdvertisingAdapter.ShowInterstitialAd("any");
        Assert.Equal("Cap Gem", Counters());
        User.GetData().RemoveMoneys(5, MoneyType.SoftCurrency, animateTime: 0);
        Restart();
        Assert.Equal("Cap Gem", Counters());

        static string Counters() => string.Join(" ", UIManager.GetModule<UIMoneys>()!.moneyTypes
            .Where(static one => one.canvas.sceneObject.IsActive).Select(static one => one.currency.name));
    }

    /// <summary>On a phone, the cross of the craft table lies over the button that opens the shop.</summary>
    [Theory]
    [InlineData(0.1, false), InlineData(0.4, false), InlineData(0.8, true)]
    public void A_second_tap_on_the_cross_of_the_table_leaves_the_shop_shut(double seconds, bool opens)
    {
        AdvertisingAdapter.ShowInterstitialAd("any");
        Screen.Resize(540, 960);
        var table = UIManager.GetModule<UICraftTable>()!;
        table.Show();
        stage.Run(1);
        var cross = Ui.PixelOf((RectTransform)table.closeButton.transform);
        Touches.Script.Tap(cross);
        stage.Run(seconds);
        Assert.False(table.IsShow);
        Touches.Script.Tap(cross);
        stage.Run(0.2);
        Assert.Equal(opens, Shop.IsShowed);
    }

    [Fact]
    public void Free_gems_are_given_once_even_if_the_game_is_killed_right_after()
    {
        Open();
        var pack = Shop.GetInChildren<ShopButtonStateController>()!;
        var free = pack.free.Get<Button>()!;
        free.Click();
        free.Click();
        Assert.Equal(10, Money.Gems);
        Start();
        Open();
        pack = Shop.GetInChildren<ShopButtonStateController>()!;
        Assert.Equal((10, false, 3),
            (Money.Gems, pack.free.IsActive, pack.GetInChildren<RewardVipButtonStateController>()!.HowManyLeft));
    }

    [Theory]
    [InlineData(0.8, 3), InlineData(2, 2)]
    public void A_second_tap_right_after_the_free_gems_starts_no_film(double seconds, int filmsLeft)
    {
        Open();
        stage.Run(1);
        var pack = Shop.GetInChildren<ShopButtonStateController>()!;
        var place = Ui.PixelOf((RectTransform)pack.free.transform);
        Touches.Script.Tap(place);
        stage.Run(seconds);
        Assert.False(pack.free.IsActive);
        Touches.Script.Tap(place);
        stage.Run(0.2);
        Assert.Equal(filmsLeft, pack.film.HowManyLeft);
    }

    [Fact]
    public void A_pack_that_can_only_be_bought_offers_no_film()
    {
        Open();
        var pack = Shop.GetInChildren<ShopButtonStateController>()!;
        pack.useVideo = false;
        pack.UpdateState();
        Assert.False(pack.free.IsActive || pack.film.sceneObject.IsActive);
    }

    [Fact]
    public void Buying_coins_costs_gems_and_costs_nothing_if_the_player_has_too_few()
    {
        User.GetData().AddMoneys(13, MoneyType.HardCurrency);
        Open();
        var pack = Shop.GetAllInChildren<PurchaseCoinsSlot>()[1];
        pack.PurchaseItem();
        Assert.Equal((13, 0), Money);
        User.GetData().AddMoneys(1, MoneyType.HardCurrency);
        pack.PurchaseItem();
        Start();
        Assert.Equal((0, 250), Money);
    }

    /// <summary>Gems from a completed step count at once. Gems from the shop fly to the counter first, so they count
    /// later.</summary>
    [Theory]
    [InlineData(false, "12"), InlineData(true, "2")]
    public void The_counters_of_the_open_shop_show_what_the_player_has(bool isBoughtThere, string afterHalfASecond)
    {
        User.GetData().AddMoneys(2, MoneyType.HardCurrency);
        Open();
        var gems = Shop.uimoneys.GetMoneyType(MoneyType.HardCurrency)!.text;
        stage.Run(0.5);
        Assert.Equal("2", gems.text);
        if (isBoughtThere)
            Shop.GetInChildren<ShopButtonStateController>()!.free.Get<Button>()!.Click();
        else
            User.GetData().AddMoneys(10, MoneyType.HardCurrency, animateTime: 0.5f);
        stage.Run(0.6);
        Assert.Equal(afterHalfASecond, gems.text);
        stage.Run(2);
        Assert.Equal("12", gems.text);
    }

    /// <summary>The list must not scroll away from the button that the player pressed.</summary>
    [Fact]
    public void A_purchase_without_enough_gems_shakes_the_button_and_highlights_the_gems()
    {
        Screen.Resize(540, 960);
        Open();
        Shop.SetScrollVerticalPosition(0);
        stage.Frames();
        var pay = Shop.GetAllInChildren<PurchaseCoinsSlot>()[^1].GetInChildren<Button>()!;
        var gems = Shop.uimoneys.GetMoneyType(MoneyType.HardCurrency)!.canvas.transform;
        var place = pay.face!.anchoredPosition;
        var scroll = Shop.scroll.Position;
        pay.Click();
        stage.Run(0.1);
        Assert.NotEqual(place.X, pay.face.anchoredPosition.X);
        Assert.InRange(gems.LocalScale.X, 1.05f, 2);
        stage.Run(1);
        Assert.Equal((place, scroll, 1), (pay.face.anchoredPosition, Shop.scroll.Position, gems.LocalScale.X));
    }

    /// <summary>Only developers see the buttons that try out a failed purchase.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_the_close_button_of_the_purchase_window_is_visible_while_that_window_is_open(bool isDebug)
    {
        Settings.GetSettings().isDebug = isDebug;
        Open();
        Shop.GetAllInChildren<PurchaseSlot>()[0].PurchaseItem();
        stage.Run(0.5);
        var question = SceneManager.Find<PurchaseDialogue>()!;
        Assert.Equal(isDebug ? 2 : 0, question.GetAllInChildren<Label>()
            .Count(static label => label.text.StartsWith("Try: ", StringComparison.Ordinal)));
        var cross = Assert.Single(SeenCrosses());
        Assert.True(cross.transform.IsBelow(question.transform));
        cross.Click();
        stage.Run(0.5);
        Assert.True(question.IsDestroyed);
        Assert.True(Assert.Single(SeenCrosses()).transform.IsBelow(Shop.transform));

        static Button[] SeenCrosses() => [.. SceneManager.FindAll<Button>()
            .Where(static one => one.sceneObject.name == "Close" && IsSeen(one.transform))];

        static bool IsSeen(Transform? place) =>
            place is null || place.LocalScale.X > 0 && place.sceneObject.Get<CanvasGroup>() is not { alpha: 0 }
                && IsSeen(place.Parent);
    }

    [Fact]
    public void Buying_energy_on_the_map_without_enough_gems_opens_the_shop()
    {
        SceneManager.Load(SceneNames.Map);
        stage.Run(3);
        var full = SceneManager.FindAll<GemsButtonController>(includeInactive: true)
            .Find(static one => one.type == GemsButtonController.Type.Energy)!;
        full.UpdateData(10, "any");
        full.Consume();
        stage.Run(1);
        Assert.True(Shop.IsShowed);
        Press(MenuKey.Back);
        Assert.Equal((false, SceneNames.Map), (Shop.IsShowed, SceneManager.Active.Name));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_shop_shows_an_offer_only_while_the_player_does_not_own_it()
    {
        Open();
        var offers = Shop.GetAllInChildren<OfferPopup>();
        Assert.Equal([true, true], offers.Select(static offer => offer.sceneObject.ActiveSelf));
        IAPHandler.BuyVip(realBuy: true);
        stage.Run(0.5);
        Assert.Equal((100, 500), Money);
        Assert.Equal([false, false], offers.Select(static offer => offer.sceneObject.ActiveSelf));
        Assert.True(UIManager.GetModule<UIVipStatus>()!.IsShowed);

        // VIP ends while the shop is closed, and no window may open because of it.
        Shop.Hide();
        stage.Run(0.5);
        DiNodeExternal.Get<VipCustomTimerService>()!.RunTimer(0);
        stage.Run(0.5);
        Assert.Equal((false, false),
            (Shop.sceneObject.ActiveSelf, UIManager.GetModule<UIVipStatus>()!.sceneObject.ActiveSelf));
        Open();
        Assert.Equal([true, true], offers.Select(static offer => offer.sceneObject.IsActive));
        IAPHandler.BuyNoAds(realBuy: false);
        stage.Run(0.5);
        Assert.Equal([true, false], offers.Select(static offer => offer.sceneObject.IsActive));
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData("29:05:40:00", "29d 5h"), InlineData("1:00:40:20", "1d 40 min"), InlineData("1:00:00:31", "1d 30 sec")]
    [InlineData("05:40:01", "5:40:00")]
    public void The_VIP_tile_shows_the_two_largest_units_of_the_time_that_is_left(string left, string shown)
    {
        IAPHandler.EnableVIP(save: false, (int)TimeSpan.Parse(left, CultureInfo.InvariantCulture).TotalSeconds);
        stage.Frames();
        var tile = UIManager.GetModule<UIVipStatus>()!;
        Assert.Equal(shown, $"{tile.daysText.text} {tile.hourseText.text}".Trim());
    }

    [Theory]
    [InlineData("30:00:00:00", "VIP for 30 days"), InlineData("1:00:00:00", "VIP for 1d")]
    [InlineData("12:00:00", "VIP for 12h"), InlineData("30:00:00:00", "VIP на 30 дней", PlovexLanguage.Russian)]
    [InlineData("2:12:00:00", "VIP на 2д 12ч", PlovexLanguage.Russian)]
    [InlineData("2:00:00:00", "VIP на 2 дня", PlovexLanguage.Russian)]
    [InlineData("21:00:00:00", "VIP на 21 день", PlovexLanguage.Russian)]
    [InlineData("22:00:00:00", "VIP на 22 дні", PlovexLanguage.Ukrainian)]
    public void The_duration_of_VIP_reads_right_whatever_a_table_sets(string time, string offer,
        PlovexLanguage language = PlovexLanguage.English)
    {
        LocalizationConfig.SetLanguage(language);
        Assert.Equal(offer, VipBonusesLocalization.Write(
            (int)TimeSpan.Parse(time, CultureInfo.InvariantCulture).TotalSeconds, "shop_vip", "VIP for {n} days"));
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData(1200, "20 min"), InlineData(3600, "1h"), InlineData(5400, "1h 30 min")]
    public void The_offer_of_free_VIP_says_how_long_it_lasts(int seconds, string span)
    {
        var offer = UIManager.instance!.GetModulesDirect<UIVipPopup>().Find(static one => one.freeTrial)!;
        int usual = offer.config.FreeTrialVipDurationSeconds;
        offer.config.FreeTrialVipDurationSeconds = seconds;
        offer.Show();
        offer.config.FreeTrialVipDurationSeconds = usual;
        Assert.Equal(span, offer.freeTrialDurationText!.text);
    }

    [Fact]
    public void The_offer_to_remove_advertisements_appears_until_it_is_bought()
    {
        var offers = DiNodeExternal.Get<IAPPopupsShowService>()!;
        offers.noAdsPopup.ForceShow();
        stage.Run(3.5);
        var popup = Assert.Single(UIManager.instance!.GetModulesDirect<UINoAdsPopup>(),
            static popup => popup.sceneObject.IsActive);
        var slot = popup.GetInChildren<PurchaseSlot>()!;
        Assert.Equal("$3.99", slot.priceText!.text);
        slot.PurchaseItem();
        stage.Run(0.5);
        var dialogue = SceneManager.Find<PurchaseDialogue>()!;
        dialogue.Buy();
        stage.RunUntil(static () => IAPHandler.noadsEnabled);
        stage.Run(0.5);
        Assert.Equal((false, 50, 200), (popup.sceneObject.ActiveSelf, Money.Gems, Money.Coins));
        offers.noAdsPopup.ForceShow();
        stage.Run(3.5);
        Assert.False(popup.sceneObject.ActiveSelf);

        IAPHandler.DisableNoAds(save: true);
        var settings = UIManager.GetModule<UISettings>()!;
        settings.Show();
        settings.restoreButton.SetActive(true);
        settings.restoreButton.Get<Button>()!.Click();
        Assert.True(IAPHandler.noadsEnabled);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Pressing_Enter_too_often_never_buys_anything_for_real_money()
    {
        DiNodeExternal.Get<IAPPopupsShowService>()!.noAdsPopup.ForceShow();
        stage.Run(3.5);
        var popup = Assert.Single(UIManager.instance!.GetModulesDirect<UINoAdsPopup>(),
            static popup => popup.sceneObject.IsActive);
        PressOften();
        Assert.False(popup.sceneObject.IsActive);

        popup.GetInChildren<PurchaseSlot>(includeInactive: true)!.PurchaseItem();
        stage.Run(0.5);
        PressOften();
        Assert.False(IAPHandler.noadsEnabled);

        void PressOften()
        {
            for (int i = 0; i < 5; i++)
                Press(MenuKey.Confirm);
            stage.Run(3);
        }
    }

    [Fact]
    public void No_offer_appears_while_the_player_lifts_his_finger_only_for_a_moment()
    {
        DiNodeExternal.Get<IAPPopupsShowService>()!.noAdsPopup.ForceShow();
        stage.Run(0.9);
        for (int i = 0; i < 10; i++)
        {
            stage.Run(0.2);
            Touches.Script.Steer(Vector2.UnitY);
            stage.Run(1.1);
            Touches.Script.Steer(Vector2.Zero);
            stage.Run(0.2);
            Assert.DoesNotContain(UIManager.instance!.GetModulesDirect<UINoAdsPopup>(),
                static popup => popup.sceneObject.IsActive);
        }
    }

    [Fact]
    public void The_free_trial_of_VIP_is_offered_only_once()
    {
        SaveServicePrefs.SetInt("Offers_ShowCount", 1);
        Restart();
        var offers = DiNodeExternal.Get<IAPPopupsShowService>()!;
        offers.ForceShowFreeVipPopup();
        stage.Run(3.5);
        var popup = Assert.Single(UIManager.instance!.GetModulesDirect<UIVipPopup>(),
            static popup => popup.sceneObject.IsActive);
        popup.GetFreeTrial();
        stage.Run(0.5);
        Assert.Equal((true, false), (IAPHandler.HasVIP, popup.sceneObject.ActiveSelf));
        DiNodeExternal.Get<VipCustomTimerService>()!.RunTimer(0);
        stage.Run(0.5);
        offers.ForceShowFreeVipPopup();
        stage.Run(3.5);
        Assert.Equal((false, false), (IAPHandler.HasVIP, popup.sceneObject.ActiveSelf));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_free_trial_of_VIP_waits_in_the_save_until_a_new_player_has_played_for_a_while_and_sees_it()
    {
        DiNodeExternal.Get<IAPPopupsShowService>()!.ForceShowFreeVipPopup();
        Restart();
        Assert.False(IsOffered());
        SaveServicePrefs.SetInt("Offers_ShowCount", 1);
        Restart();
        Assert.True(IsOffered());
        Restart();
        Assert.False(IsOffered());

        bool IsOffered()
        {
            stage.Run(7);
            return UIManager.instance!.GetModulesDirect<UIVipPopup>()
                .Exists(static popup => popup.sceneObject.IsActive);
        }
    }

    /// <summary>The offer's turn comes while the player has VIP, or gets it before the window opens, or he leaves the
    /// scene before that. He sees the offer later, because each of them comes only once.</summary>
    [Theory]
    [InlineData("Free VIP Offer", "has VIP"), InlineData("Free VIP Offer", "gets VIP"),
        InlineData("Free VIP Offer", "leaves")]
    [InlineData("VIP Offer", "has VIP"), InlineData("VIP Offer", "gets VIP"), InlineData("VIP Offer", "leaves")]
    [InlineData("No Ads Offer", "has VIP"), InlineData("No Ads Offer", "gets VIP"),
        InlineData("No Ads Offer", "leaves")]
    public void An_offer_that_was_due_but_did_not_open_comes_later(string offer, string player)
    {
        SaveServicePrefs.SetInt("Offers_ShowCount", 1);
        SaveServicePrefs.SetInt("vip_popup_enabled", 1);
        Restart();
        if (player == "has VIP")
            IAPHandler.EnableVIP(save: true, seconds: 1000);
        if (offer == "Free VIP Offer")
            DiNodeExternal.Get<IAPPopupsShowService>()!.ForceShowFreeVipPopup();
        WatchFilms();
        if (player == "gets VIP")
            IAPHandler.EnableVIP(save: true, seconds: 1000);
        if (player != "leaves")
            stage.Run(7);
        Assert.Equal("", SeenOffers());
        IAPHandler.DisableVIP(save: true);
        Restart();
        WatchFilms();
        stage.Run(7);
        Assert.Equal(offer, SeenOffers());

        void WatchFilms()
        {
            for (int i = 0; i < 3; i++)
                if (offer == "VIP Offer")
                    AdvertisingAdapter.ShowRewardedAd(static _ => { }, "any");
                else if (offer == "No Ads Offer")
                    AdvertisingAdapter.ShowInterstitialAd("any");
            stage.Run(1.5);
        }
    }

    [Theory]
    [InlineData(PlovexLanguage.English, "+100 GEMS"), InlineData(PlovexLanguage.Korean, "보석 +100개")]
    public void The_plus_sign_of_a_bonus_stands_at_its_number(PlovexLanguage language, string text)
    {
        Plovex.changeLanguage(language);
        Open();
        Assert.Contains(UIManager.instance!.GetModulesDirect<UIVipPopup>(), popup => popup.gemsCountText?.text == text);
    }

    /// <summary>The free trial comes first. Offers that cost money follow in later sessions, once each.</summary>
    [Fact]
    public void At_most_one_offer_per_session_appears_without_being_asked_for()
    {
        SaveServicePrefs.SetInt("Offers_ShowCount", 1);
        Restart();
        var offers = DiNodeExternal.Get<IAPPopupsShowService>()!;
        offers.EnableVipPopup();
        offers.ForceShowFreeVipPopup();
        UIManager.GetModule<UIGame>()!.Hide();
        stage.Run(5);
        Assert.Equal("", SeenOffers());
        UIManager.GetModule<UIGame>()!.Show();
        stage.Run(5);
        Assert.Equal("Free VIP Offer", SeenOffers());
        Assert.Equal(["Free VIP Offer", "No Ads Offer", "VIP Offer", ""],
            Enumerable.Range(0, 4).Select(_ => AfterFilms()));

        string AfterFilms()
        {
            string seen = "";
            for (int i = 0; i < 4; i++)
            {
                AdvertisingAdapter.ShowInterstitialAd("any");
                AdvertisingAdapter.ShowRewardedAd(static _ => { }, "any");
                stage.Run(2);
                seen = SeenOffers();
            }
            Restart();
            return seen;
        }
    }

    /// <summary>Names of the offers whose windows are open.</summary>
    static string SeenOffers() => string.Join(", ", UIManager.instance!.GetModulesDirect<OfferPopup>()
        .Where(static offer => offer is { inShop: false, IsShowed: true })
            .Select(static offer => offer.sceneObject.name));

    void Open()
    {
        Shop.Show();
        stage.Run(0.5);
    }
}
