using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Takes another thing off its owner.</summary>
public sealed class UnwearEquipment : GameplayEffect
{
    public required EquipmentItem item;

    public override void Activate(GameplayAttributes attributes) =>
        attributes.GetInChildren<CharacterEquipment>()?.RemoveEquipment(item);
}
