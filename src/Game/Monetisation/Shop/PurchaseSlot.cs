using System;
using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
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

/// <summary>One offer of the shop. It reports when it is seen, when somebody wants it and what became of
/// that.</summary>
public sealed class PurchaseSlot : Component
{
    public enum PurchaseMode
    {
        /// <summary>For money, in the store.</summary>
        IAP = 0,
        Gems = 1,
    }

    /// <summary>As the reports count them.</summary>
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

    /// <summary>The price in gems.</summary>
    public int gemsCount;
    public Label? priceText;

    /// <summary>Grey as long as the store can't be reached.</summary>
    public ButtonPaint? button;

    public event Action? OnSuccesfullPurchase;

    string Id => IAPManager.GetPurchaseID(purchaseType);

    public void SetSource(string source) => analyticsSource = source;

    /// <summary>The player pays.</summary>
    public void PurchaseItem()
    {
        if (purchaseMode == PurchaseMode.Gems)
            BuyForGems();
        else if (Settings.GetSettings().DebugIAPBuy)
        {
            IAPHandler.BuyProduct(Id, realBuy: true);
            Log.Message("Forced debug IAP buy");
            Celebrate();
        }
        else
        {
            Report("iap_attempt", 0);
            Log.Message($"track_iap_attempt: {Id} | place: {analyticsSource}");
            IAPManager.IAPCustomManager?.BuyProductID(Id);
        }
    }

    /// <summary>A pack that is paid already, for example with a film.</summary>
    public void BuyGems(int tier)
    {
        IAPHandler.BuyGemsByTier(tier);
        Celebrate();
    }

    protected override void OnEnable() => FindStore();

    /// <summary>Only who can be seen listens: the shop and a popup may sell the same.</summary>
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
        // It may be reached only now.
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

    /// <summary>The list may have been scrolled away from it.</summary>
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
            Log.Warning("Can't load price from store", this);
            button?.Kind = ButtonKind.Locked;
        }
    }

    /// <summary>One save holds what was taken and what was given.</summary>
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
