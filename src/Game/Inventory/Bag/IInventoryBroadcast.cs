namespace Dunefall.Game.Inventory.Bag;

/// <summary>Raises events when items are added or removed.</summary>
public interface IInventoryBroadcast
{
    event Action<ChangeArgs>? OnSlotChanged;
    event Action? OnChanged;
}
