using System;

namespace Dunefall.Game.Inventory.Bag;

/// Tells of what comes and goes.
public interface IInventoryBroadcast
{
    event Action<ChangeArgs>? OnSlotChanged;
    event Action? OnChanged;
}
