using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>The price of the upgrade that a step asks for: up to the <paramref name="wanted"/> level, or up to the next
/// one if the panel is already beyond that. The quest panel shows what is missing and follows the hero's bag.</summary>
sealed class PanelPrice(UpgradePanel panel, int wanted)
{
    CharacterInventory? inventory;
    int? last;

    public QuestResourcesRequirment Requirement { get; } = new();

    /// <summary>Follows the panel from now on.</summary>
    public void Begin()
    {
        panel.isAskedFor = true;
        panel.onUpgradeStartAction += GiveWay;
        panel.OnLoad += Update;
    }

    /// <summary>Returns how many of an item still have to be paid.</summary>
    public int Needs(InventoryElement item) => IsPaid ? 0 : panel.GetRecipeCollection().GetElementsCount(item);

    /// <summary>True when the wanted level is paid for. The panel may already show the price of the level after
    /// it.</summary>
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

    /// <summary>Removes the price from the quest panel in favour of the production time. An upgrade that is ready at
    /// once keeps its ticked-off price until the card disappears.</summary>
    void GiveWay()
    {
        if (panel.CurrentLevelInfo is { timer: > 0 })
            Requirement.SetPreComplete();
    }

    /// <summary>Updates what is missing, until the price is paid.</summary>
    void Update()
    {
        if (panel.IsInit && !IsPaid)
            Requirement.UpdateRequirments(panel.GetRecipeCollection(), panel.GetRemainingCollection());
    }
}
