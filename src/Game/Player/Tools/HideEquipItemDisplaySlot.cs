using Dunefall.Engine.Running;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.Tools;

/// <summary>Hides the tile of another tool on the screen while the hero has this effect, so that only one of the two is
/// shown.</summary>
public sealed class HideEquipItemDisplaySlot : GameplayEffect
{
    /// <summary>The tile to hide appears in the same frame in which the tool is won, so hiding it has to
    /// wait.</summary>
    const float DelaySeconds = 0.1f;

    Routine? pending;

    public required EquipmentItem item;

    public override void Activate(GameplayAttributes attributes) =>
        pending = attributes.DelayCall(DelaySeconds, () => Set(false));

    public override void Deactivate(GameplayAttributes attributes)
    {
        pending?.Stop();
        Set(true);
    }

    void Set(bool isShown) =>
        UIManager.GetModule<UIDisplayEquipRoot>()?.SetSlotState(item, isShown, instant: true, lockSlot: !isShown);
}
