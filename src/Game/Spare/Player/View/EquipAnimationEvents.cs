using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Spare.Player.View;

/// <summary>Gives a character some items for the length of an animation.</summary>
public sealed class EquipAnimationEvents : Component
{
    CharacterEquipment? equipment;

    public List<EquipmentItem> equips = [];

    public void SetEquipment(SceneObject target) =>
        equipment = target.GetInChildren<CharacterEquipment>(includeInactive: true);

    public void Equip(bool state)
    {
        foreach (var item in equips)
            if (state)
                equipment!.WearEquipment(item, 0);
            else
                equipment!.RemoveEquipment(item);
    }
}
