using System.IO;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Tests.Core.Save;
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

    /// <summary>Starts the game as after a crash, with nothing but what is on the disk.</summary>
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
                        new(new VipCustomTimerService(), AddToExternal: true),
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
    public void A_purchase_is_granted_at_once_and_survives_a_crash()
    {
        Buy(Gems);
        Buy(NoAds);
        Assert.Equal((170, true, true), (GemsNow, IAPHandler.noadsEnabled, Plovex.isPremium));
        Start();
        Assert.Equal((170, true, true), (GemsNow, IAPHandler.noadsEnabled, Plovex.isPremium));
        Assert.Equal(["bought " + Gems, "bought " + NoAds], answers);
    }

    [Fact]
    public void A_purchase_that_is_not_paid_gives_nothing()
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

    /// <summary>The store delivers a payment again if the game has crashed before saving the purchase, or if a
    /// confirmation is missing.</summary>
    [Fact]
    public void A_payment_is_granted_once_however_often_the_store_delivers_it()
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
    public void A_payment_from_just_before_a_crash_is_granted_at_the_next_start()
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
    public void A_purchase_that_the_disk_refuses_to_flush_is_granted_again_after_a_power_cut()
    {
        SafeFile.flushToDisk = static _ => throw new IOException("no");
        Buy(Gems);
        Assert.Equal(120, GemsNow);
        ProcessState.Reset();
        Directory.Delete(Path.Combine(folder, "persistent"), recursive: true);
        Start();
        Assert.Equal(120, GemsNow);
    }

    [Fact]
    public void Lasting_purchases_are_restored_without_giving_their_bonus_again()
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
    public void VIP_ends_once_when_its_time_is_over_even_if_the_clock_was_set_back()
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

    [Fact]
    public void A_table_that_shortens_VIP_takes_nothing_from_those_who_have_it()
    {
        Buy(Vip);
        float bought = DiNodeExternal.Get<VipCustomTimerService>()!.SecondsLeft;
        config.VipDurationSeconds /= 4;
        Start();
        Assert.InRange(DiNodeExternal.Get<VipCustomTimerService>()!.SecondsLeft, bought - 10, bought);
    }

    /// <summary>A game that crashes before it can grant a purchase that was paid.</summary>
    sealed class SilentGame : IPurchaseListener
    {
        public string Got { get; private set; } = "";

        public void OnInitialized(PurchaseService service) { }
        public void OnInitializeFailed(string message) { }
        public void ProcessPurchase(Purchase purchase) => Got = purchase.Product;
        public void OnPurchaseFailed(Product product, PurchaseFailure reason) { }
    }
}
