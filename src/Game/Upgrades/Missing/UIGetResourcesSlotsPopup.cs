using System;
using System.Collections.Generic;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Helps with what a price still lacks, thing by thing. When there are too many to show every way to each, the
/// player chooses one first.</summary>
public sealed class UIGetResourcesSlotsPopup : HelpPopup
{
    /// <summary>As many as the screen holds.</summary>
    const int MostAtOnce = 3;
    const float SecondsBetween = 0.3f;

    readonly List<GetResourcePanel> panels = [];
    readonly List<GetResourceSlot> choices = [];
    InventoryCollection needed = [];
    IInventory owned = null!;
    Action? onSMH;

    /// <summary>What the things hang in, and those to choose from.</summary>
    public required RectTransform slotsParent;
    public required RectTransform choicesParent;

    /// <summary>Of one thing, with a <see cref="GetResourcePanel"/> and a <see cref="UIResourceSlotSMH"/>.</summary>
    public required Template GetResourcePanelTemplate;

    /// <summary>With a <see cref="GetResourceSlot"/>.</summary>
    public required Template choiceTemplate;

    /// <summary>Of what can be had here.</summary>
    public static InventoryElement? FirstMissing(InventoryCollection price, IInventory owned)
    {
        foreach (var slot in price)
            if (IsToGet(slot, owned))
                return slot.element;
        return null;
    }

    /// <summary>With what goes as well when the player wants to see where something is to be found.</summary>
    public void Show(InventoryCollection needed, IInventory owned, Action? onSMH)
    {
        if (IsShowed)
            return;
        this.needed = needed;
        this.owned = owned;
        this.onSMH = onSMH;
        Show();
        var missing = new List<InventorySlot>();
        foreach (var slot in needed)
            if (IsToGet(slot, owned))
                missing.Add(slot);
        bool isChoice = missing.Count > MostAtOnce;
        choicesParent.sceneObject.SetActive(isChoice);
        Fill(panels, isChoice ? [] : missing, NewPanel, static (panel, slot) => panel.Init(slot.element, slot.amount));
        Fill(choices, isChoice ? missing : [], NewChoice,
            static (choice, slot) => choice.InitOrUpdate(slot.element, slot.amount));
    }

    /// <summary>After the player was helped with one of many.</summary>
    public void ShowIfNeeded()
    {
        if (FirstMissing(needed, owned) is not null)
            Show(needed, owned, onSMH);
    }

    public void HideOnSMH()
    {
        onSMH?.Invoke();
        Hide();
    }

    /// <summary>When all is there the player is let go on.</summary>
    void LetGo()
    {
        if (FirstMissing(needed, owned) is null)
            Tweening.CallAnyway(SecondsToSee, Hide, target: this);
    }

    void Select(GetResourceSlot choice)
    {
        Hide();
        Tweening.CallAnyway(SecondsBetween,
            () => UIManager.GetModule<UIGetResourcePopup>()?.Show(choice.Item, choice.Amount, onSMH), target: this);
    }

    GetResourcePanel NewPanel()
    {
        var row = GetResourcePanelTemplate.Spawn(slotsParent);
        row.GetInChildren<UIResourceSlotSMH>(includeInactive: true)!.onSMH += HideOnSMH;
        var panel = row.Get<GetResourcePanel>()!;
        panel.onComplete += LetGo;
        return panel;
    }

    GetResourceSlot NewChoice()
    {
        var choice = choiceTemplate.Spawn(choicesParent).Get<GetResourceSlot>()!;
        choice.OnSelect += Select;
        return choice;
    }

    static void Fill<T>(List<T> places, List<InventorySlot> things, Func<T> create, Action<T, InventorySlot> init)
        where T : Component
    {
        for (int i = 0; i < Math.Max(places.Count, things.Count); i++)
        {
            if (i == places.Count)
                places.Add(create());
            places[i].sceneObject.SetActive(i < things.Count);
            if (i < things.Count)
                init(places[i], things[i]);
        }
    }

    static bool IsToGet(InventorySlot slot, IInventory owned) =>
        slot.amount > 0 && !owned.Has(slot.element, slot.amount) && RootDatabase.Get<GemsCurrencyConfig>()
            ?.CanGetResource(slot.element) == true;
}
