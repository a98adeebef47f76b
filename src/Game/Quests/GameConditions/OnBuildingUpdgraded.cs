using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when something has been built or upgraded at its panel.</summary>
public sealed class OnBuildingUpdgraded : Condition, ConditionTutorial.IConditionTutorial,
    IConditionQuestPanelRequirement, IConditionPrice, IConditionWait, IConditionPlace, IShoppingList
{
    /// <summary>The building or tool. When null, <see cref="panelModule"/> and <see cref="upgradeType"/> name
    /// it.</summary>
    public IUpgradePanelHolder? building;
    public UpgradePanelModule? panelModule;
    public UPEnumType upgradeType;

    /// <summary>Reached as soon as the upgrade is paid for, before it is finished.</summary>
    public bool completeBeforeClaim;

    /// <summary>Accepts an upgrade from before the step.</summary>
    public bool checkIfBuilded;

    /// <summary>Accepts a <see cref="panelModule"/> that is switched off as done.</summary>
    public bool enableCheck;

    /// <summary>The level that the panel must offer next: 2 once the first level is built. When null, the next upgrade
    /// is enough.</summary>
    public int? lvl;

    /// <summary>An item that the upgrade costs and that can be made only once. A hero who has lost it may make
    /// <see cref="neededCount"/> of them again.</summary>
    public UpgradeRecipe? craftRecipe;
    public int neededCount = 1;

    IUpgradePanelHolder? Holder => building ?? panelModule?.GetHolder(upgradeType);
    UpgradePanel Panel => Holder!.UpgradePanel;
    PanelPrice Price => field ??= new PanelPrice(Panel, wanted: (lvl ?? 2) - 1);

    UpgradePanel IConditionPrice.Price => Panel;

    /// <summary>The player may see the price of a later level, but the game doesn't help him with it yet.</summary>
    public override void Close()
    {
        Panel.Collider?.Enabled = false;
        if (lvl is { } shown)
            Panel.foretold.Add(shown - 1);
    }

    public override void Open()
    {
        Panel.Collider?.Enabled = true;
        if (lvl is { } shown)
            Panel.foretold.Remove(shown - 1);
    }

    public override void InitCondition(SceneObject owner)
    {
        Price.Begin();
        if (enableCheck && panelModule is { sceneObject.IsActive: false })
            CompleteCondition();
        if (completeBeforeClaim)
            Panel.onUpgradeStartAction += CompleteCondition;
        else
            Panel.onUpgradeEndAction += CheckLevel;
        CheckState();
        // The panel may still have to load its level.
        Panel.OnLoad += CheckState;
    }

    public override void OnDisable() => Price.Leave();

    public override void ForceCompleteCondition()
    {
        Grow(Holder!);
        CompleteCondition();
    }

    /// <summary>Raises something by one level without price, waiting time or news, for developers who skip a
    /// step.</summary>
    internal static void Grow(IUpgradePanelHolder one)
    {
        one.UpgradePanel.SetLevel(one.UpgradePanel.CurrentLevel + 1, isUpgrade: false);
        one.OnUpgrade();
        (one as Building)?.OnCompleteUpdateVisual();
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(Panel.transform);

    public Place? Place => Panel.Get<PanelLook>()?.Spot;

    public ProcessTimer? Timer =>
        Panel is { IsProcessUpdate: true, CurrentLevelInfo.timer: > 0 } ? Panel.Up_Timer?.ProcessTimer : null;

    public int Needs(InventoryElement item) => Price.Needs(item);

    /// <summary>Returns no price once the goal is reached: the panel already asks for the next level.</summary>
    public IRequirement? GetRequirements() => IsDone ? null : Price.Follow();

    void CheckState()
    {
        if (Panel.IsProcessUpdate && !completeBeforeClaim)
            Price.Requirement.SetPreComplete();
        if (craftRecipe is not null && !Panel.IsProcessUpdate)
            UIManager.GetModule<UICraftTable>()?.Replace(craftRecipe, neededCount);
        if (checkIfBuilded)
            CheckLevel();
    }

    void CheckLevel()
    {
        int level = Panel.CurrentLevel + (completeBeforeClaim && Panel.IsProcessUpdate ? 1 : 0);
        if (level > 0 && level + 1 >= (lvl ?? 0))
            CompleteCondition();
    }
}
