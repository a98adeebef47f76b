using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;

namespace Dunefall.Game.Inventory.Equipment;

/// <summary>Nothing else of its item's type can be put on. Of several, the first that goes frees the type.</summary>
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
