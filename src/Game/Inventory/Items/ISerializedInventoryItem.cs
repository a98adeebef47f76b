using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;

namespace Dunefall.Game.Inventory.Items;

/// <summary>An amount of an item as authored: given at the start, or as a reward.</summary>
public interface ISerializedInventoryItem
{
    InventoryElement Element { get; }
    int Amount { get; }

    /// <summary>Gives it; the node is that of whoever gets it.</summary>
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
