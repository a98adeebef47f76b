using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Shows the items of a price at the top of the player's resource list until the price is paid or its board
/// closes.</summary>
public sealed class UP_ResourceListShow : Component
{
    readonly List<CommonItem> wanted = [];
    UpgradePanel UpgradePanel => field ??= Get<UpgradePanel>()!;

    protected override void OnCreate()
    {
        var look = Get<PanelLook>()!;
        look.onShow += Show;
        look.onHideStart += Hide;
        UpgradePanel.onUpgradeStartAction += Hide;
    }

    void Show()
    {
        Hide();
        foreach (var slot in UpgradePanel.CurrentLevelInfo?.recipe ?? [])
            if (slot.element is CommonItem item)
                wanted.Add(item);
        if (DiNodeExternal.TryGet(out UIResourceListSorting? list))
            list.UpdateSorting(wanted, UIResourceListSorting.UntilReset);
    }

    /// <summary>Removes the items that were added when the price board opened. The panel may ask for others by
    /// now.</summary>
    void Hide()
    {
        if (wanted.Count > 0 && DiNodeExternal.TryGet(out UIResourceListSorting? list))
            list.ResetToPriority(wanted);
        wanted.Clear();
    }
}
