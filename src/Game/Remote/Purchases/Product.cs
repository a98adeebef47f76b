namespace Dunefall.Game.Remote.Purchases;

/// <summary>What the store sells for money. assets/store.json lists all of them.</summary>
public sealed class Product
{
    public string id = "";

    /// <summary>As the player reads it.</summary>
    public string price = "";

    /// <summary>Bought once and kept; it can be restored. Everything else is used up and can be bought again.</summary>
    public bool isForever;
}

/// <summary>A paid product on its way to the player. The store hands it over until somebody confirms it.</summary>
public sealed record Purchase(string Product, string Transaction, bool IsRestored);

public enum PurchaseFailure
{
    UserCancelled,
    PaymentDeclined,
    NoConnection,

    /// <summary>One purchase at a time.</summary>
    StoreIsBusy,
}
