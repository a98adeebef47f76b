using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Items;

/// <summary>An item and its amount as defined by the game's content, for example as a reward.</summary>
public interface ISerializedInventoryItem
{
    InventoryElement Element { get; }
    int Amount { get; }

    /// <summary>Adds the item to an inventory. <paramref name="node"/> is the registry of the character who gets
    /// it.</summary>
    InventorySlot? AddSlot(IInventory inventory, IDiNode? node);

    SceneObject? CreateView();
}

public sealed record CommonItemSerialized(CommonItem element, int amount) : ISerializedInventoryItem
{
    InventoryElement ISerializedInventoryItem.Element => element;
    int ISerializedInventoryItem.Amount => amount;

    public InventorySlot? AddSlot(IInventory inventory, IDiNode? node)
    {
        inventory.Add(element, amount, "");
        inventory.GetSlot<InventorySlot>(element, out var slot);
        return slot;
    }

    public SceneObject? CreateView() => element.CreateViewObject();
}

public sealed record InventoryElementSerialized(InventoryElement element, int amount) : ISerializedInventoryItem
{
    InventoryElement ISerializedInventoryItem.Element => element;
    int ISerializedInventoryItem.Amount => amount;

    public InventorySlot AddSlot(IInventory inventory, IDiNode? node)
    {
        var slot = new InventorySlot(element, amount);
        inventory.Add(slot, "");
        return slot;
    }

    public SceneObject? CreateView() => null;
}
