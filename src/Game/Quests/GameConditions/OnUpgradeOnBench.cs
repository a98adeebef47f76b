using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the tool of a workbench has been upgraded to a level.</summary>
public sealed class OnUpgradeOnBench : Condition, ConditionTutorial.IConditionTutorial, IConditionQuestPanelRequirement,
    IConditionPrice, IConditionWait, IConditionPlace, IShoppingList
{
    public required UpgradeBenchEquipment upgradeBenchEquipment;

    /// <summary>The level to reach, counted from 1.</summary>
    public required int neededLevel;

    /// <summary>Reached as soon as the upgrade is paid for, before it is finished.</summary>
    public bool completeBeforeClaim;

    UpgradePanel Panel => upgradeBenchEquipment.UpgradePanel;
    PanelPrice Price => field ??= new PanelPrice(Panel, neededLevel);

    UpgradePanel IConditionPrice.Price => Panel;

    public override void Close() => Panel.foretold.Add(neededLevel);
    public override void Open() => Panel.foretold.Remove(neededLevel);

    public override void InitCondition(SceneObject owner)
    {
        Price.Begin();
        CheckEquipment();
        upgradeBenchEquipment.onUpgrade += CheckEquipment;
        if (completeBeforeClaim && Panel.CurrentLevel + 1 >= neededLevel)
            Panel.onUpgradeStartAction += CompleteCondition;
        else if (!completeBeforeClaim && Panel.IsProcessUpdate)
            Price.Requirement.SetPreComplete();
    }

    public override void OnDisable() => Price.Leave();

    public override void ForceCompleteCondition()
    {
        upgradeBenchEquipment.OnUpgrade();
        CompleteCondition();
    }

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(Panel.transform);

    public Place? Place => Panel.Get<PanelLook>()?.Spot;

    public ProcessTimer? Timer => Panel.IsProcessUpdate ? Panel.Up_Timer?.ProcessTimer : null;

    public int Needs(InventoryElement item) => Price.Needs(item);

    /// <summary>Returns no price once the goal is reached: the panel already asks for the next level.</summary>
    public IRequirement? GetRequirements() => IsDone ? null : Price.Follow();

    void CheckEquipment()
    {
        if (upgradeBenchEquipment.GetCurrentLevel() >= neededLevel || Panel.CurrentLevel >= neededLevel)
            CompleteCondition();
    }
}
