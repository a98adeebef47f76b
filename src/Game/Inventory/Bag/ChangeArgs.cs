using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

public enum ChangeType
{
    Add = 0,
    Remove = 1,
}

/// <summary>Describes a change of one item in a bag. <c>place</c> says where the change comes from and may be
/// empty.</summary>
public readonly record struct ChangeArgs(InventorySlot slot, InventoryElement element, ChangeType type, string place,
    int oldAmount, int newAmount)
{
    public int delta => newAmount - oldAmount;
    public bool IsSlotRemoved => newAmount <= 0;
    public bool IsSlotAdded => oldAmount == 0;
}
