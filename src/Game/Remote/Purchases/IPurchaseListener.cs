namespace Dunefall.Game.Remote.Purchases;

/// <summary>Receives the results of purchases. The same purchase can arrive several times, even after a restart, until
/// it is confirmed.</summary>
public interface IPurchaseListener
{
    void OnInitialized(PurchaseService service);
    void OnInitializeFailed(string message);
    void ProcessPurchase(Purchase purchase);
    void OnPurchaseFailed(Product product, PurchaseFailure reason);
}
