using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// <summary>Shows the trail of the tool in hand while a character works with it.</summary>
public sealed class ActivateToolTrail : Component
{
    IDiNode node => field ??= GetInParents<IDiNode>()!;
    CharacterEquipment equipment => field ??= node.Get<CharacterEquipment>()!;
    GameplayAttributes attrs => field ??= node.Get<GameplayAttributes>()!;
    CharacterEquipmentView sockets => field ??= Get<CharacterEquipmentView>()!;

    protected override void OnCreate()
    {
        equipment.OnEquipmentChanged += Show;
        attrs.onTagsChanged += Show;
    }

    protected override void OnStart() => Show();

    protected override void OnDestroy()
    {
        equipment.OnEquipmentChanged -= Show;
        attrs.onTagsChanged -= Show;
    }

    void Show()
    {
        bool isAtWork = attrs.HasTag(GameplayTag.CharacterInAction);
        foreach (var socket in sockets.viewSlots)
            if (socket.Instance?.View?.GetInChildren<TrailRenderer>(includeInactive: true) is { } trail)
                trail.Enabled = isAtWork;
    }
}
