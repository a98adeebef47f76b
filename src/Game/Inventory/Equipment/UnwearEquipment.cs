using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Takes another item off the character who gets this effect.</summary>
public sealed class UnwearEquipment : GameplayEffect
{
    public required EquipmentItem item;

    public override void Activate(GameplayAttributes attributes) =>
        attributes.GetInChildren<CharacterEquipment>()?.RemoveEquipment(item);
}
