using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>What the next level at an upgrade panel costs, for the quest panel, which shows what is missing while the bag fills.</summary>
sealed class PanelPrice
{
    readonly UpgradePanel panel;
    CharacterInventory? inventory;

    public QuestResourcesRequirment Requirement { get; } = new();

    public PanelPrice(UpgradePanel panel)
    {
        this.panel = panel;
        panel.isAskedFor = true;
        panel.onUpgradeStartAction += GiveWay;
        panel.OnLoad += Update;
    }

    /// <summary>Until it is paid.</summary>
    public int Needs(InventoryElement item) => panel.IsProcessUpdate ? 0 : panel.GetRecipeCollection().GetElementsCount(item);

    public IRequirement Follow()
    {
        Forget();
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

    /// <summary>To the bar that shows how long it takes. What is ready at once keeps its ticks until the card goes.</summary>
    void GiveWay()
    {
        if (panel.CurrentLevelInfo is { timer: > 0 })
            Requirement.SetPreComplete();
    }

    /// <summary>What is paid isn't missing again.</summary>
    void Update()
    {
        if (panel is { IsInit: true, IsProcessUpdate: false })
            Requirement.UpdateRequirments(panel.GetRecipeCollection(), panel.GetRemainingCollection());
    }
}
