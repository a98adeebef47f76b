namespace Dunefall.Game.Remote.Purchases;

/// What the store sells for money. assets/store.json lists all of them.
public sealed class Product
{
    public string id = "";

    /// As the player reads it.
    public string price = "";

    /// Bought once and kept; it can be restored. Everything else is used up and can be bought again.
    public bool isForever;
}

/// A paid product on its way to the player. The store hands it over until somebody confirms it.
public sealed record Purchase(string Product, string Transaction, bool IsRestored);

public enum PurchaseFailure
{
    UserCancelled,
    PaymentDeclined,
    NoConnection,

    /// One purchase at a time.
    StoreIsBusy,
}
