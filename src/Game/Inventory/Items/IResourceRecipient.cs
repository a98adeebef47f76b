namespace Dunefall.Game.Inventory.Items;

/// Whoever takes items: the hero's bag, a shop.
public interface IResourceRecipient
{
    /// The source names where they come from.
    void AddResource(CommonItem element, int count, string source);
}
