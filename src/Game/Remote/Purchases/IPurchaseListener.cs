namespace Dunefall.Game.Remote.Purchases;

/// Is told what became of purchases. The same one may come again, also after a restart, until it is confirmed.
public interface IPurchaseListener
{
    void OnInitialized(PurchaseService service);
    void OnInitializeFailed(string message);
    void ProcessPurchase(Purchase purchase);
    void OnPurchaseFailed(Product product, PurchaseFailure reason);
}
