using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// Takes another thing off its owner.
public sealed class UnwearEquipment : GameplayEffect
{
    public required EquipmentItem item;

    public override void Activate(GameplayAttributes attributes) => attributes.GetInChildren<CharacterEquipment>()?.RemoveEquipment(item);
}
