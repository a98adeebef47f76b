using System.Text.Json;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote.Purchases;

/// <summary>The store of the device. It remembers all payments apart from the player's save, and delivers each product
/// until the game confirms it, so that nothing paid for is lost. This store is only a stand-in: no money changes
/// hands.</summary>
public sealed class PurchaseService : Component
{
    sealed class Payment
    {
        public string product = "";
        public string transaction = "";
        public bool isConfirmed;
    }

    sealed class Ledger
    {
        public List<Payment> payments = [];
    }

    sealed class Catalogue
    {
        public Product[] products = [];
    }

    const string CatalogueFile = "store.json";
    const string LedgerKey = "store_payments";
    const string DialoguePath = "Purchase";

    readonly Catalogue catalogue = new();
    Ledger ledger = new();
    IPurchaseListener? listener;
    PurchaseDialogue? dialogue;
    bool isReady;

    public IReadOnlyList<Product> Products => catalogue.products;

    protected override void OnCreate()
    {
        SettingsFile.Read(CatalogueFile, catalogue);
        try
        {
            ledger = RecordJson.Read<Ledger>(Preferences.GetText(LedgerKey, "{}"));
        }
        catch (JsonException error)
        {
            Log.Error($"The payments that the store noted can't be read: {error.Message}");
        }
    }

    /// <summary>Opens the store as soon as the online services are ready.</summary>
    protected override void Update()
    {
        if (isReady || listener == null || !Plovex.isInitialized)
            return;
        isReady = true;
        listener.OnInitialized(this);
        // Products that are kept for ever are delivered at every start, so that a new game gets them, too.
        foreach (var payment in ledger.payments.ToArray())
            if (!payment.isConfirmed || IsForever(payment))
                listener.ProcessPurchase(
                    new Purchase(payment.product, payment.transaction, IsRestored: payment.isConfirmed));
    }

    public void Initialize(IPurchaseListener wanted)
    {
        listener = wanted;
        if (catalogue.products.Length == 0)
            wanted.OnInitializeFailed("The store has nothing to sell");
    }

    /// <summary>Returns null if the store doesn't sell this product.</summary>
    public Product? Find(string id) => Array.Find(catalogue.products, product => product.id == id);

    /// <summary>Asks the player to pay. A product that is kept for ever and already paid for is delivered again without
    /// asking.</summary>
    public void InitiatePurchase(Product product)
    {
        if (dialogue != null)
        {
            listener?.OnPurchaseFailed(product, PurchaseFailure.StoreIsBusy);
            return;
        }
        if (product.isForever && ledger.payments.Find(payment => payment.product == product.id) is { } owned)
        {
            listener?.ProcessPurchase(new Purchase(owned.product, owned.transaction, IsRestored: owned.isConfirmed));
            return;
        }
        var screen = Resources.Load<Template>(DialoguePath)?.Compose()
            ?? new SceneObject(DialoguePath) { new PurchaseDialogue() };
        dialogue = screen.Get<PurchaseDialogue>()!;
        dialogue.Begin(product, Plovex.SecondsToBuy, failure => End(product, failure));
        SceneManager.Active.Add(screen);
        screen.KeepAcrossScenes();
    }

    public void ConfirmPurchase(Purchase purchase)
    {
        foreach (var payment in ledger.payments)
            if (payment.transaction == purchase.Transaction)
                payment.isConfirmed = true;
        StorePayments();
    }

    /// <summary>Delivers all products again that are kept for ever.</summary>
    public void RestoreTransactions(Action<bool> onEnd)
    {
        onEnd(Application.IsOnline);
        if (Application.IsOnline)
            foreach (var payment in ledger.payments.FindAll(IsForever))
                listener?.ProcessPurchase(new Purchase(payment.product, payment.transaction, IsRestored: true));
    }

    void End(Product product, PurchaseFailure? failure)
    {
        dialogue = null;
        if (failure is { } reason)
        {
            listener?.OnPurchaseFailed(product, reason);
            return;
        }
        var payment = new Payment { product = product.id, transaction = Guid.NewGuid().ToString("N") };
        ledger.payments.Add(payment);
        StorePayments();
        listener?.ProcessPurchase(new Purchase(payment.product, payment.transaction, IsRestored: false));
    }

    bool IsForever(Payment payment) => Find(payment.product)?.isForever == true;

    /// <summary>Writes the payments to the disk at once, because the player has paid by now.</summary>
    void StorePayments()
    {
        Preferences.Set(LedgerKey, RecordJson.Write(ledger));
        Preferences.Flush();
    }
}
