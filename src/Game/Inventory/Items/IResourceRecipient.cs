namespace Dunefall.Game.Inventory.Items;

/// <summary>Whoever takes items: the hero's bag, a shop.</summary>
public interface IResourceRecipient
{
    /// <summary>The source names where they come from.</summary>
    void AddResource(CommonItem element, int count, string source);
}
