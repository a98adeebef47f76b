/*
 * Leads the player from a slot to what it asks for, choosing the way by the type of the slot's
 * linked object. Items and bare hints go to the player's resource search, while an upgrade panel
 * gets a brief camera visit and a wish for its spot.
 */
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>Shows the player where to find what a line of a price or a lock asks for. The lines' search buttons call
/// it.</summary>
public sealed class UP_FindRequired : Component
{
    const float SecondsToLook = 2;

    Player_FindResources? search;

    protected override void OnCreate() => search = DiNodeExternal.Get<Player_FindResources>();

    public void FindRequiredFromSlot(UP_ResourceSlot slot)
    {
        switch (slot.LinkObject)
        {
            // A slot without a link can still lead somewhere by its hint; the warning follows only
            // when both are absent.
            case null when slot.CustomSMH != SMHType.None:
                search?.FindAndFocus(slot.CustomSMH);
                break;
            case null:
                Log.Warning(
                    "Nothing is known of the place that the player asks for, so no line leads there", sceneObject);
                break;
            case InventoryElement item:
                // Read once here, so the callback keeps this number even if the slot shows another
                // price later.
                int needed = slot.Needed;
                search?.FindAndFocusResource(item, smhType: slot.CustomSMH,
                    missing: () => search.CountMissing(item, needed));
                break;
            case UpgradePanel panel:
                FocusCameraOnTarget(panel.transform);
                // The spot is looked up whenever the callback runs, and is null if the panel has
                // no PanelLook.
                Player_FindResources.Ask(new PlaceWish(() => panel.Get<PanelLook>()?.Spot));
                break;
        }
    }

    public static void FocusCameraOnTarget(Transform? target)
    {
        if (target != null)
            CameraStaticService.ShowTutorCamera(target!, SecondsToLook);
    }
}
