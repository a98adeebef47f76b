using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Something is built, made or raised to a level at its panel.</summary>
public sealed class OnBuildingUpdgraded : Condition, ConditionTutorial.IConditionTutorial,
    IConditionQuestPanelRequirement, IConditionWait,
    IConditionPlace, IShoppingList
{
    PanelPrice? price;

    /// <summary>What grows, or the panel of that kind in a module.</summary>
    public IUpgradePanelHolder? building;
    public UpgradePanelModule? panelModule;
    public UPEnumType upgradeType;

    /// <summary>Paying is enough.</summary>
    public bool completeBeforeClaim;

    /// <summary>Counts also when it was done before the step.</summary>
    public bool checkIfBuilded;

    /// <summary>A module that is switched off counts as done.</summary>
    public bool enableCheck;

    /// <summary>The level that the panel shows from then on: 2 after the first.</summary>
    public int? lvl;

    /// <summary>Can be made only once, and is needed for it: whoever has lost so many of them may make them
    /// again.</summary>
    public UpgradeRecipe? craftRecipe;
    public int neededCount = 1;

    IUpgradePanelHolder? Holder => building ?? panelModule?.GetHolder(upgradeType);
    UpgradePanel Panel => Holder!.UpgradePanel;

    public override void InitCondition(SceneObject owner)
    {
        price = new PanelPrice(Panel, wanted: (lvl ?? 2) - 1);
        if (enableCheck && panelModule is { sceneObject.IsActive: false })
            CompleteCondition();
        if (completeBeforeClaim)
            Panel.onUpgradeStartAction += CompleteCondition;
        else
            Panel.onUpgradeEndAction += CheckLevel;
        CheckState();
        // A panel that has just appeared doesn't know its level yet.
        Panel.OnLoad += CheckState;
    }

    public override void OnDisable() => price?.Leave();

    public override void ForceCompleteCondition()
    {
        Grow(Holder!);
        CompleteCondition();
    }

    /// <summary>For whoever skips a step: by one level, without price and news.</summary>
    internal static void Grow(IUpgradePanelHolder one)
    {
        one.UpgradePanel.SetLevel(one.UpgradePanel.CurrentLevel + 1, isUpgrade: false);
        one.OnUpgrade();
        (one as Building)?.OnCompleteUpdateVisual();
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(Panel.transform);

    public Vector3? FindPlace(Vector3 hero) => Panel.IsProcessUpdate ? null : Panel.transform.Position;

    public bool IsPrepared => Panel.CanBuy;

    public ProcessTimer? Timer =>
        Panel is { IsProcessUpdate: true, CurrentLevelInfo.timer: > 0 } ? Panel.Up_Timer?.ProcessTimer : null;

    public int Needs(InventoryElement item) => price?.Needs(item) ?? 0;

    /// <summary>Who has paid early isn't asked for the level after it.</summary>
    public IRequirement? GetRequirements() => IsDone ? null : price!.Follow();

    void CheckState()
    {
        if (Panel.IsProcessUpdate && !completeBeforeClaim)
            price!.Requirement.SetPreComplete();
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
