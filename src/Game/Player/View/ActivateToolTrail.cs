using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// Shows the trail of the tool in hand while a character works with it.
public sealed class ActivateToolTrail : Component
{
    /// So long a new tool needs to appear.
    const float SecondsToAppear = 0.5f;

    CharacterEquipment equipment = null!;
    GameplayAttributes attrs = null!;
    CharacterEquipmentView sockets = null!;
    TrailRenderer? trail;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        (attrs, equipment) = (node.Get<GameplayAttributes>()!, node.Get<CharacterEquipment>()!);
        sockets = Get<CharacterEquipmentView>()!;
        equipment.OnEquipmentAdded += LookForTrail;
        attrs.onTagsChanged += Show;
    }

    protected override void OnDestroy()
    {
        equipment.OnEquipmentAdded -= LookForTrail;
        attrs.onTagsChanged -= Show;
    }

    void LookForTrail(EquipmentItemSlot slot, bool replaced) => this.DelayCall(SecondsToAppear, () =>
    {
        trail = sockets.FindSlot(slot.Data.type)?.holder.GetInChildren<TrailRenderer>(includeInactive: true);
        if (trail != null)
            trail.Enabled = false;
    });

    void Show()
    {
        if (trail != null)
            trail.Enabled = attrs.HasTag(GameplayTag.CharacterInAction);
    }
}
