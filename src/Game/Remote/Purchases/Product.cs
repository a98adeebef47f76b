namespace Dunefall.Game.Remote.Purchases;

/// <summary>Something that the store sells for money. The file assets/store.json lists all products.</summary>
public sealed class Product
{
    public string id = "";

    /// <summary>The price as the player sees it.</summary>
    public string price = "";

    /// <summary>True if the product is bought once and kept, so that it can be restored. Other products are used up and
    /// can be bought again.</summary>
    public bool isForever;
}

/// <summary>A product for which the player has paid. The store delivers it again and again until the game confirms
/// it.</summary>
public sealed record Purchase(string Product, string Transaction, bool IsRestored);

public enum PurchaseFailure
{
    UserCancelled,
    PaymentDeclined,
    NoConnection,

    /// <summary>Another purchase is still being made.</summary>
    StoreIsBusy,
}
