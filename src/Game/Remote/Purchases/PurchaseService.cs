using System;
using System.Collections.Generic;
using System.Text.Json;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Remote.Purchases;

/// <summary>The store of the device. It remembers each payment apart from the player's save and delivers it until the
/// game confirms it, so that nothing paid is lost. A stand-in plays it: no money changes hands.</summary>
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

    /// <summary>Ready as soon as the services on the net are.</summary>
    protected override void Update()
    {
        if (isReady || listener == null || !Plovex.isInitialized)
            return;
        isReady = true;
        listener.OnInitialized(this);
        // What lasts comes back by itself, also into a new game.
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

    /// <summary>Null for what the store doesn't sell.</summary>
    public Product? Find(string id) => Array.Find(catalogue.products, product => product.id == id);

    /// <summary>Asks the player. What he owns already he gets again without paying.</summary>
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
        Note();
    }

    /// <summary>Everything that lasts is delivered once more.</summary>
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
        Note();
        listener?.ProcessPurchase(new Purchase(payment.product, payment.transaction, IsRestored: false));
    }

    bool IsForever(Payment payment) => Find(payment.product)?.isForever == true;

    /// <summary>On the disk at once: from here on the player has paid.</summary>
    void Note()
    {
        Preferences.Set(LedgerKey, RecordJson.Write(ledger));
        Preferences.Flush();
    }
}
