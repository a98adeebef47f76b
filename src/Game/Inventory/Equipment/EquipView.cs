namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Marks the template that shows an item on the body.</summary>
public sealed class EquipView : Component;
