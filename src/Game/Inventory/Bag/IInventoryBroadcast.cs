using System;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Tells of what comes and goes.</summary>
public interface IInventoryBroadcast
{
    event Action<ChangeArgs>? OnSlotChanged;
    event Action? OnChanged;
}
