using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Inventory.Equipment;

/// Marks the template that shows an item on the body.
public sealed class EquipView : Component;
