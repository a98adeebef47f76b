using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades.Missing;

/// Helps with what a price still lacks, thing by thing.
public sealed class UIGetResourcesSlotsPopup : UIElement
{
    /// As many as the screen holds; the others come when these are there.
    const int MostAtOnce = 3;

    readonly List<GetResourcePanel> panels = [];
    Action? onSMH;

    /// What pops in, and what the things hang in.
    public required RectTransform panel, slotsParent;

    /// Of one thing, with a <see cref="GetResourcePanel"/> and a <see cref="UIResourceSlotSMH"/>.
    public required Template GetResourcePanelTemplate;

    /// Of what can be had here.
    public static InventoryElement? FirstMissing(InventoryCollection price, IInventory owned)
    {
        foreach (var slot in price)
            if (IsToGet(slot, owned))
                return slot.element;
        return null;
    }

    /// With what goes as well when the player wants to see where something is to be found.
    public void Show(InventoryCollection needed, IInventory owned, Action? onSMH)
    {
        if (IsShowed)
            return;
        this.onSMH = onSMH;
        base.Show();
        PlayBounceAnimation(true, panel);
        int count = 0;
        foreach (var slot in needed)
            if (count < MostAtOnce && IsToGet(slot, owned))
                PanelAt(count++).Init(slot.element, slot.amount);
        for (int i = 0; i < panels.Count; i++)
            panels[i].sceneObject.SetActive(i < count);
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(true);
        UISounds.Instance?.PlayOpenSound();
    }

    public override void Hide()
    {
        if (!IsShowed)
            return;
        base.Hide();
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(false);
        UISounds.Instance?.PlayCloseSound();
    }

    public void HideOnSMH()
    {
        onSMH?.Invoke();
        Hide();
    }

    public void UpdateSlots()
    {
        foreach (var one in panels)
            if (one.sceneObject.ActiveSelf)
                one.UpdateData();
    }

    GetResourcePanel PanelAt(int index)
    {
        if (index == panels.Count)
        {
            var row = GetResourcePanelTemplate.Spawn(slotsParent);
            panels.Add(row.Get<GetResourcePanel>()!);
            panels[index].OnBuy += UpdateSlots;
            row.GetInChildren<UIResourceSlotSMH>(includeInactive: true)!.onSMH += HideOnSMH;
        }
        panels[index].sceneObject.SetActive(true);
        return panels[index];
    }

    static bool IsToGet(InventorySlot slot, IInventory owned) =>
        slot.amount > 0 && !owned.Has(slot.element, slot.amount) && RootDatabase.Get<GemsCurrencyConfig>()?.CanGetResource(slot.element) == true;
}
