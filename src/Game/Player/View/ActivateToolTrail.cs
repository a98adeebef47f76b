/*
 * Switches the trails of the items in the view slots on or off by the CharacterInAction tag,
 * working all of them out again at each change of equipment or tags.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Player.View;

/// <summary>Shows the trail of the tool in hand while a character works with it.</summary>
public sealed class ActivateToolTrail : Component
{
    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    CharacterEquipment Equipment => field ??= Node.Get<CharacterEquipment>()!;
    GameplayAttributes Attrs => field ??= Node.Get<GameplayAttributes>()!;
    CharacterEquipmentView Sockets => field ??= Get<CharacterEquipmentView>()!;

    protected override void OnCreate()
    {
        Equipment.OnEquipmentChanged += Show;
        Attrs.onTagsChanged += Show;
    }

    /// <summary>
    /// Both events report only changes, so this first call sets trails that are there from the
    /// start.
    /// </summary>
    protected override void OnStart() => Show();

    protected override void OnDestroy()
    {
        Equipment.OnEquipmentChanged -= Show;
        Attrs.onTagsChanged -= Show;
    }

    void Show()
    {
        bool isAtWork = Attrs.HasTag(GameplayTag.CharacterInAction);
        // Slots without an instance, view or trail are skipped; inactive children are searched
        // too, so a hidden trail is already right when it appears.
        foreach (var socket in Sockets.viewSlots)
            if (socket.Instance?.View?.GetInChildren<TrailRenderer>(includeInactive: true) is { } trail)
                trail.Enabled = isAtWork;
    }
}
