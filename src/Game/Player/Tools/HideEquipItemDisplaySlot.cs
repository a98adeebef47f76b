using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Tools;

/// <summary>Another tool's tile makes way for this one's.</summary>
public sealed class HideEquipItemDisplaySlot : GameplayEffect
{
    /// <summary>The tile appears in the frame in which the tool is won.</summary>
    const float Delay = 0.1f;

    Routine? pending;

    public required EquipmentItem item;

    public override void Activate(GameplayAttributes attributes) =>
        pending = attributes.DelayCall(Delay, () => Set(false));

    public override void Deactivate(GameplayAttributes attributes)
    {
        pending?.Stop();
        Set(true);
    }

    void Set(bool isShown) =>
        UIManager.GetModule<UIDisplayEquipRoot>()?.SetSlotState(item, isShown, instant: true, lockSlot: !isShown);
}
