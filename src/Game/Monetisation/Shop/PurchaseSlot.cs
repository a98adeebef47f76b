using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>A product in the shop. It reports when the player sees it, when he wants to buy it, and what the result
/// was.</summary>
public sealed class PurchaseSlot : Component
{
    public enum PurchaseMode
    {
        /// <summary>The product is bought for money, in the store.</summary>
        IAP = 0,
        Gems = 1,
    }

    /// <summary>Results of a purchase, with the numbers that reports use for them.</summary>
    enum Result
    {
        Cancel = 0,
        Success = 1,
        NoConnection = 2,
        Other = 3,
        Restore = 4,
    }

    const int FramesBetweenLooks = 10;

    IAPManager? store;
    string analyticsSource = "";
    bool inView;

    public PurchaseMode purchaseMode;
    public required IAPManager.PurchaseType purchaseType;

    /// <summary>Price of the product, if it is sold for gems.</summary>
    public int gemsCount;
    public Label? priceText;

    /// <summary>Grey while the store can't be reached.</summary>
    public ButtonPaint? button;

    public event Action? OnSuccesfullPurchase;

    string Id => IAPManager.GetPurchaseID(purchaseType);

    public void SetSource(string source) => analyticsSource = source;

    /// <summary>Called when the player buys the product.</summary>
    public void PurchaseItem()
    {
        if (purchaseMode == PurchaseMode.Gems)
            BuyForGems();
        else if (Settings.GetSettings().DebugIAPBuy)
        {
            IAPHandler.BuyProduct(Id, realBuy: true);
            Log.Message("Forced debug IAP buy. The player gets the product without paying the store.");
            Celebrate();
        }
        else
        {
            Report("iap_attempt", 0);
            Log.Message($"track_iap_attempt: {Id} | place: {analyticsSource}");
            IAPManager.IAPCustomManager?.BuyProductID(Id);
        }
    }

    /// <summary>Gives a pack that the player has already paid for, for example with a film.</summary>
    public void BuyGems(int tier)
    {
        IAPHandler.BuyGemsByTier(tier);
        Celebrate();
    }

    protected override void OnEnable() => FindStore();

    /// <summary>Shows the price and listens for purchases. Only visible products listen, because the shop and a window
    /// may sell the same one.</summary>
    void FindStore()
    {
        store = IAPManager.IAPCustomManager;
        ShowPrice();
        if (store is null)
            return;
        store.OnPurchaseSuccedeed += Succeed;
        store.OnPurchaseFalied += Fail;
    }

    protected override void OnDisable()
    {
        inView = false;
        if (store is null)
            return;
        store.OnPurchaseSuccedeed -= Succeed;
        store.OnPurchaseFalied -= Fail;
    }

    protected override void Update()
    {
        if (!TimeStaticService.RateLimiter(FramesBetweenLooks))
            return;
        // The store may be reached for the first time only now.
        if (store is null && IAPManager.IsInitialized())
            FindStore();
        bool isSeen = IsOnScreen();
        if (isSeen && !inView)
        {
            Report("iap_offer", 0);
            Log.Message($"track_iap_offer: {Id} | place: {analyticsSource}");
        }
        inView = isSeen;
    }

    /// <summary>Returns false if the product has been scrolled out of sight.</summary>
    bool IsOnScreen()
    {
        var screen = UIManager.instance!.mainCanvasRect;
        var place = screen.InversePoint(transform.Position);
        return screen.Rect.Contains(new Vector2(place.X, place.Y));
    }

    void ShowPrice()
    {
        if (priceText is null)
            return;
        if (purchaseMode == PurchaseMode.Gems)
            priceText.text = gemsCount.ToString(CultureInfo.InvariantCulture);
        else if (IAPManager.StoreController?.Find(Id) is { } product)
        {
            priceText.text = product.price;
            button?.Kind = ButtonKind.Confirm;
        }
        else
        {
            Log.Warning("Can't load price from store. The button stays locked until it answers.", this);
            button?.Kind = ButtonKind.Locked;
        }
    }

    /// <summary>Takes the gems and gives the product. The same save stores both.</summary>
    void BuyForGems()
    {
        if (User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency) < gemsCount)
            return;
        User.GetData().RemoveMoneys(gemsCount, MoneyType.HardCurrency, animateTime: 0);
        IAPHandler.BuyProduct(Id, realBuy: true);
        Celebrate();
    }

    void Succeed(Purchase purchase)
    {
        if (purchase.Product != Id)
            return;
        ReportResult(purchase.IsRestored ? Result.Restore : Result.Success,
            purchase.IsRestored ? "restore" : "success");
        Celebrate();
    }

    void Fail(Product product, PurchaseFailure reason)
    {
        if (product.id != Id)
            return;
        if (reason == PurchaseFailure.NoConnection || !User.GetSession().InternetConnection())
            ReportResult(Result.NoConnection, "no internet connection");
        else if (reason == PurchaseFailure.UserCancelled)
            ReportResult(Result.Cancel, "user cancel");
        else
            ReportResult(Result.Other, "other");
    }

    void Celebrate()
    {
        UISounds.Instance?.PlayBuySound();
        OnSuccesfullPurchase?.Invoke();
    }

    void ReportResult(Result result, string name)
    {
        Report("iap_result", (int)result);
        Log.Message($"track_iap_result: {Id} | result: {name} | source: {analyticsSource}");
    }

    void Report(string what, int result) => Plovex.trackTagEvent(what, Id, 1, result, analyticsSource, "");
}
