using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>A window with ways to get the items that a price still lacks. If too many are missing to show every offer,
/// the player first chooses one of them.</summary>
public sealed class UIGetResourcesSlotsPopup : HelpPopup
{
    /// <summary>Most missing items whose offers fit on the screen together.</summary>
    const int MostAtOnce = 3;
    const float SecondsBetween = 0.3f;

    readonly List<GetResourcePanel> panels = [];
    readonly List<GetResourceSlot> choices = [];
    InventoryCollection needed = [];
    IInventory owned = null!;
    Action? onSMH;

    /// <summary>Parent of the missing items with all their offers.</summary>
    public required RectTransform slotsParent;

    /// <summary>Parent of the missing items from which the player chooses one.</summary>
    public required RectTransform choicesParent;

    /// <summary>Template for a missing item with its offers, with a <see cref="GetResourcePanel"/> and a
    /// <see cref="UIResourceSlotSMH"/>.</summary>
    public required Template GetResourcePanelTemplate;

    /// <summary>Template for a missing item to choose, with a <see cref="GetResourceSlot"/>.</summary>
    public required Template choiceTemplate;

    /// <summary>Returns the first missing item of a price that this window can offer, or null if there is
    /// none.</summary>
    public static InventoryElement? FirstMissing(InventoryCollection price, IInventory owned)
    {
        foreach (var slot in price)
            if (IsToGet(slot, owned))
                return slot.element;
        return null;
    }

    /// <summary>Opens the window. <paramref name="onSMH"/> is called when the player chooses to be shown where an item
    /// is found.</summary>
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

    /// <summary>Opens the window again if anything is still missing. Called after the player has got one of many
    /// missing items.</summary>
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

    /// <summary>Gives the player everything that the price still lacks, and closes the window.</summary>
    public void GetAllResources()
    {
        foreach (var slot in needed)
        {
            int had = owned.GetSlot(slot.element, out InventorySlot? own) ? own.amount : 0;
            if (had < slot.amount)
                owned.Add(slot.element, slot.amount - had, "");
        }
        Hide();
    }

    /// <summary>Closes the window after a moment if nothing is missing any more.</summary>
    void LetGo()
    {
        if (FirstMissing(needed, owned) is null)
            Tweening.CallAfter(SecondsToSee, Hide, target: this);
    }

    void Select(GetResourceSlot choice)
    {
        Hide();
        Tweening.CallAfter(SecondsBetween,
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
