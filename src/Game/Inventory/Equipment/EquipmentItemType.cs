namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Where on the body an item is worn. Each place holds one item. The numbers are stored, so they must never
/// change.</summary>
public enum EquipmentItemType
{
    Head = 0,
    Body = 1,
    Boots = 2,
    Tool = 3,
    RightHand = 4,
    LeftHand = 5,
    Monowheel = 6,
    Tool_Left = 7,
    Tool_Two_Hand = 8,
}
