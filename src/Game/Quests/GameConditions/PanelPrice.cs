using System;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>What the level that a step asks for costs at its upgrade panel. The quest panel shows what is missing while
/// the bag fills.</summary>
sealed class PanelPrice
{
    readonly UpgradePanel panel;
    readonly int wanted;
    CharacterInventory? inventory;
    int? last;

    public QuestResourcesRequirment Requirement { get; } = new();

    /// <summary>The step is done at the <paramref name="wanted"/> level, or at the next one if the panel is beyond
    /// that.</summary>
    public PanelPrice(UpgradePanel panel, int wanted)
    {
        this.panel = panel;
        this.wanted = wanted;
        panel.isAskedFor = true;
        panel.onUpgradeStartAction += GiveWay;
        panel.OnLoad += Update;
    }

    /// <summary>How many of an item are still to be paid.</summary>
    public int Needs(InventoryElement item) => IsPaid ? 0 : panel.GetRecipeCollection().GetElementsCount(item);

    /// <summary>The panel may show the price of a level after the wanted one by now.</summary>
    bool IsPaid => panel.IsProcessUpdate || panel.CurrentLevel > last;

    public IRequirement Follow()
    {
        Forget();
        last = Math.Max(panel.CurrentLevel, wanted - 1);
        inventory = DiNodeExternal.Get<CharacterInventory>()!;
        inventory.Collection.OnChanged += Update;
        Update();
        return Requirement;
    }

    public void Leave()
    {
        panel.isAskedFor = false;
        Forget();
    }

    void Forget()
    {
        if (inventory is not null)
            inventory.Collection.OnChanged -= Update;
        inventory = null;
    }

    /// <summary>To the bar that shows how long it takes. What is ready at once keeps its ticks until the card
    /// goes.</summary>
    void GiveWay()
    {
        if (panel.CurrentLevelInfo is { timer: > 0 })
            Requirement.SetPreComplete();
    }

    /// <summary>What is paid isn't missing again.</summary>
    void Update()
    {
        if (panel.IsInit && !IsPaid)
            Requirement.UpdateRequirments(panel.GetRecipeCollection(), panel.GetRemainingCollection());
    }
}
