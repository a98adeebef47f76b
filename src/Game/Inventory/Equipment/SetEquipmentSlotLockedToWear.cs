using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Prevents a character from putting on another item of the same type. If several items do this, the type is
/// unlocked as soon as the first of them is gone.</summary>
public sealed class SetEquipmentSlotLockedToWear : GameplayEffect
{
    public override void Activate(GameplayAttributes attributes)
    {
        if (source is EquipmentItem)
            Lock(attributes, true);
        else
            Log.Error("Only something to wear can lock its place", attributes);
    }

    public override void Deactivate(GameplayAttributes attributes) => Lock(attributes, false);

    void Lock(GameplayAttributes attributes, bool isLocked)
    {
        if (source is EquipmentItem item)
            attributes.GetInChildren<CharacterEquipment>()?.SetSlotLock(item.type, isLocked, "");
    }
}
