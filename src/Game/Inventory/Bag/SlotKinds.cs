using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Translates between the classes of slots and their names in saves. Any other name is refused, so a save
/// can't create objects of other classes.</summary>
static class SlotKinds
{
    const string Plain = "Core.InventorySystem.InventorySlot";
    const string Equipment = "Core.EquipmentSystem.EquipmentItemSlot";
    const string Module = ", Dunefall.Game, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";

    public static string NameOf(InventorySlot slot) => (slot is EquipmentItemSlot ? Equipment : Plain) + Module;

    public static InventorySlot Create(string savedName) => savedName.Split(',')[0] switch
    {
        Plain => new InventorySlot(),
        Equipment => new EquipmentItemSlot(),
        var other => throw new FormatException($"There is no slot of the kind \"{other}\""),
    };
}
