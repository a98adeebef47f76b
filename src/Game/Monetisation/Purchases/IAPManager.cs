using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;

namespace Dunefall.Game.Monetisation.Purchases;

/// <summary>Buys products in the store and gives the player what he has paid for. He gets it exactly once, however
/// often or late the store delivers it. The first component of this class stays for all scenes, and any later one
/// switches itself off.</summary>
public sealed class IAPManager : Component, IPurchaseListener
{
    public enum PurchaseType
    {
        NoAds = 0,
        VIP = 1,
        GemsTier1 = 2, GemsTier2 = 3, GemsTier3 = 4, GemsTier4 = 5, GemsTier5 = 6, GemsTier6 = 7,
        CoinsTier1 = 8, CoinsTier2 = 9, CoinsTier3 = 10, CoinsTier4 = 11, CoinsTier5 = 12, CoinsTier6 = 13,
    }

    /// <summary>Key of the payments for which the player has already got his goods. Each payment in the text is
    /// followed by a space.</summary>
    const string GrantedKey = "granted_purchases";

    /// <summary>IDs of the products, in the order of <see cref="PurchaseType"/>. Those with a long name are sold in the
    /// store, and the others are given for gems or a film.</summary>
    static readonly string[] ids =
    [
        "com.dunefall.noads", "com.dunefall.vip1",
        "gems_1", "com.dunefall.gem120", "com.dunefall.gem300",
        "com.dunefall.gem730", "com.dunefall.gem1500", "com.dunefall.gem4500",
        "coins_1", "coins_2", "coins_3", "coins_4", "coins_5", "coins_6",
    ];

    PurchaseService Service => field ??= Get<PurchaseService>()!;

    public event Action<Purchase>? OnPurchaseSuccedeed;
    public event Action<Product, PurchaseFailure>? OnPurchaseFalied;

    /// <summary>The manager, or null until the store is ready.</summary>
    public static IAPManager? IAPCustomManager { get; private set; }
    public static PurchaseService? StoreController { get; private set; }
    public static bool IsIniting { get; private set; }

    static IAPManager() => ProcessState.OnReset(() =>
    {
        IAPCustomManager = null;
        StoreController = null;
        IsIniting = false;
    });

    protected override void OnStart()
    {
        if (IsIniting)
        {
            sceneObject.SetActive(false);
            return;
        }
        IsIniting = true;
        InitializePurchasing();
        sceneObject.KeepAcrossScenes();
    }

    /// <summary>Returns an empty text if there is no such product.</summary>
    public static string GetPurchaseID(PurchaseType purchase) =>
        (int)purchase is >= 0 and var i && i < ids.Length ? ids[i] : "";

    /// <summary>Returns null if the product is unknown.</summary>
    public static PurchaseType? GetPurchaseType(string productID) =>
        Array.IndexOf(ids, productID) is >= 0 and var i ? (PurchaseType)i : null;

    public static bool IsInitialized() => StoreController != null;

    public void InitializePurchasing()
    {
        if (!IsInitialized())
            Service.Initialize(this);
    }

    public void BuyProductID(string productId)
    {
        if (StoreController is not { } store)
            Log.Message("BuyProductID FAIL. Not initialized. The store hasn't answered yet, so nothing is bought.");
        else if (store.Find(productId) is not { } product)
            Log.Message(
                "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        else
        {
            Log.Message($"Purchasing product asychronously: '{product.id}'");
            store.InitiatePurchase(product);
        }
    }

    public void RestorePurchases()
    {
        if (StoreController is not { } store)
        {
            Log.Message(
                "RestorePurchases FAIL. Not initialized. The store hasn't answered yet, so nothing is restored.");
            return;
        }
        Log.Message("RestorePurchases started ...");
        store.RestoreTransactions(static isDone =>
            Log.Message(
                $"RestorePurchases continuing: {isDone}. If no further messages, no purchases available to restore."));
    }

    void IPurchaseListener.OnInitialized(PurchaseService service)
    {
        StoreController = service;
        IAPCustomManager = this;
    }
    void IPurchaseListener.OnInitializeFailed(string message) => Log.Error(message);
    void IPurchaseListener.ProcessPurchase(Purchase purchase) => StartRoutine(WaitForProcessPurchase(purchase));
    void IPurchaseListener.OnPurchaseFailed(Product product, PurchaseFailure reason) =>
        OnPurchaseFalied?.Invoke(product, reason);

    /// <summary>Waits for a scene that can be saved, which the loading scene can't, and gives the player what he has
    /// bought.</summary>
    IEnumerator<Wait> WaitForProcessPurchase(Purchase purchase)
    {
        while (!DiNodeExternal.TryGet(out SaveService? _))
            yield return Wait.Frame;
        string granted = SaveServicePrefs.GetString(GrantedKey);
        string transaction = purchase.Transaction + " ";
        bool isNew = !granted.Contains(transaction, StringComparison.Ordinal);
        if (isNew || purchase.IsRestored)
        {
            if (isNew)
                SaveServicePrefs.SetString(GrantedKey, granted + transaction);
            // The same save stores the goods and the note that the player has got them.
            IAPHandler.BuyProduct(purchase.Product, realBuy: !purchase.IsRestored);
            OnPurchaseSuccedeed?.Invoke(purchase);
        }
        if (isNew && !purchase.IsRestored && Service.Find(purchase.Product) is { } product)
        {
            Log.Message("track_purchase_" + product.id);
            Plovex.trackPurchase(product);
        }
        // If the disk refuses the save, the store delivers the purchase again at the next start.
        var saving = SafeFile.ReachDisk();
        while (!saving.IsCompleted)
            yield return Wait.Frame;
        if (saving.Result)
            Service.ConfirmPurchase(purchase);
    }
}
