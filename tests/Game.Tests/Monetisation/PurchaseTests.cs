using System;
using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Testing;
using Xunit;
using static Dunefall.Game.Monetisation.Purchases.IAPManager;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class PurchaseTests : OnStage
{
    const string NoAds = "com.dunefall.noads";
    const string Vip = "com.dunefall.vip1";
    const string Gems = "com.dunefall.gem120";

    readonly List<string> answers = [];

    readonly PurchasesConfig config = new()
    {
        VipGemsCount = 100, NoadsGemsCount = 50, ShopGemsCount = [10, 120, 300, 730, 1500, 4500],
        ShopCoinsCountCalculator =
            new() { CoinsCount = [100, 250, 600, 1500, 4000, 10000], MultiplicatorByLevel = [1, 2] },
    };

    public PurchaseTests() => Start();

    static int GemsNow => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);

    /// <summary>As after a kill: only what is on the disk is there.</summary>
    void Start()
    {
        new SavedGame(folder, () =>
        [
            new SceneObject("Store") { new PurchaseService(), new IAPManager() },
            new SceneObject("Services")
            {
                new ServiceContainer
                {
                    services =
                    [
                        new(
                            new VideoCountGroupService
                            {
                                configs = [new()
                                {
                                    Type = VideoCountGroupService.GroupType.SkipTime,
                                    watchedCountMax = 1, restoreTimeSec = 100
                                }],
                            },
                            AddToExternal: true),
                        new(new VipCustomTimerService { config = config }, AddToExternal: true),
                    ],
                },
            },
        ])
        {
            data = [config],
            currencies = [new() { name = "Cap" }, new() { name = "Gem", type = MoneyType.HardCurrency }],
        }.Start();
        stage.Run(1);
        IAPCustomManager!.OnPurchaseSuccedeed += purchase => answers.Add("bought " + purchase.Product);
        IAPCustomManager.OnPurchaseFalied += (_, reason) => answers.Add($"{reason}");
    }

    void Buy(string product, Action<PurchaseDialogue>? answer = null)
    {
        IAPCustomManager!.BuyProductID(product);
        if (SceneManager.FindAll<PurchaseDialogue>() is not [var dialogue, ..])
            return;
        (answer ?? (static asked => asked.Buy()))(dialogue);
        stage.Run(2);
    }

    [Fact]
    public void What_is_paid_is_there_at_once_and_after_a_kill()
    {
        Buy(Gems);
        Buy(NoAds);
        Assert.Equal((170, true, true), (GemsNow, IAPHandler.noadsEnabled, Plovex.isPremium));
        Start();
        Assert.Equal((170, true, true), (GemsNow, IAPHandler.noadsEnabled, Plovex.isPremium));
        Assert.Equal(["bought " + Gems, "bought " + NoAds], answers);
    }

    [Fact]
    public void Nothing_is_given_when_nothing_is_paid()
    {
        Buy(Gems, static dialogue => dialogue.Cancel());
        Buy(Gems, static dialogue => dialogue.Decline());
        Buy(Gems, static dialogue => dialogue.LoseConnection());
        Application.IsOnline = false;
        Buy(Gems);
        Buy("com.dunefall.moon");
        Assert.Equal(["UserCancelled", "PaymentDeclined", "NoConnection", "NoConnection"], answers);
        Assert.Equal(0, GemsNow);
    }

    /// <summary>A payment, and the game is gone before it could save what was bought; or the store doubts and delivers
    /// again.</summary>
    [Fact]
    public void A_delivery_comes_home_once_however_late_and_often()
    {
        var listener = (IPurchaseListener)IAPCustomManager!;
        var purchase = new Purchase(Gems, "payment 1", IsRestored: false);
        listener.ProcessPurchase(purchase);
        listener.ProcessPurchase(purchase);
        Assert.Equal(120, GemsNow);
        Start();
        ((IPurchaseListener)IAPCustomManager!).ProcessPurchase(purchase);
        ((IPurchaseListener)IAPCustomManager)
            .ProcessPurchase(new Purchase("com.dunefall.moon", "payment 2", IsRestored: false));
        Assert.Equal(120, GemsNow);
    }

    [Fact]
    public void What_was_paid_before_the_game_died_is_delivered_at_the_next_start()
    {
        var silent = new SilentGame();
        StoreController!.Initialize(silent);
        StoreController.InitiatePurchase(StoreController.Find(Vip)!);
        SceneManager.FindAll<PurchaseDialogue>()[0].Buy();
        stage.Run(2);
        Assert.Equal(Vip, silent.Got);
        Assert.False(IAPHandler.HasVIP);
        Start();
        Assert.Equal((true, 100), (IAPHandler.HasVIP, GemsNow));
        Start();
        Assert.Equal(100, GemsNow);
    }

    [Fact]
    public void What_lasts_comes_back_by_itself_but_its_presents_come_once()
    {
        Buy(NoAds);
        Buy(Vip);
        IAPHandler.DisableVIP(save: true);
        IAPHandler.DisableNoAds(save: true);
        Start();
        Assert.Equal((true, false, 150), (IAPHandler.noadsEnabled, IAPHandler.HasVIP, GemsNow));
        IAPHandler.DisableNoAds(save: true);
        IAPHandler.RestoreProducts();
        Assert.True(IAPHandler.noadsEnabled);
        Buy(NoAds);
        Assert.Equal(150, GemsNow);
    }

    [Fact]
    public void Vip_ends_in_time_once_and_leaves_what_was_bought()
    {
        var films = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(VideoCountGroupService.GroupType.SkipTime)!;
        films.Count();
        int ends = 0;
        IAPHandler.onVipDisabled += () => ends++;
        Buy(Vip);
        Assert.Equal((true, true, 0), (IAPHandler.HasVIP, Plovex.isPremium, films.WatchedCount));
        stage.Clock.Skip(TimeSpan.FromDays(-365));
        Start();
        Assert.InRange(DiNodeExternal.Get<VipCustomTimerService>()!.SecondsLeft, 0, config.VipDurationSeconds);
        IAPHandler.onVipDisabled += () => ends++;
        stage.Clock.Skip(TimeSpan.FromSeconds(config.VipDurationSeconds));
        stage.Run(1);
        Start();
        IAPHandler.onVipDisabled += () => ends++;
        stage.Run(1);
        Assert.Equal((false, false, 1), (IAPHandler.HasVIP, Plovex.isPremium, ends));
    }

    /// <summary>Dies before it can hand over what it gets.</summary>
    sealed class SilentGame : IPurchaseListener
    {
        public string Got { get; private set; } = "";

        public void OnInitialized(PurchaseService service) { }
        public void OnInitializeFailed(string message) { }
        public void ProcessPurchase(Purchase purchase) => Got = purchase.Product;
        public void OnPurchaseFailed(Product product, PurchaseFailure reason) { }
    }
}
