namespace Dunefall.Game.Remote.Purchases;

/// <summary>Is told what became of purchases. The same one may come again, also after a restart, until it is
/// confirmed.</summary>
public interface IPurchaseListener
{
    void OnInitialized(PurchaseService service);
    void OnInitializeFailed(string message);
    void ProcessPurchase(Purchase purchase);
    void OnPurchaseFailed(Product product, PurchaseFailure reason);
}
