namespace Dunefall.Game.Inventory.Items;

/// <summary>An object that receives items, such as the hero's bag or a shop.</summary>
public interface IResourceRecipient
{
    /// <summary>Receives pieces of an item. <paramref name="source"/> says where they come from.</summary>
    void AddResource(CommonItem element, int count, string source);
}
