using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Player.Pickups;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the hero knows a recipe, which he may learn by picking up its plan.</summary>
public sealed class IsCraftRecipeIsOpen : Condition, IConditionPlace
{
    public required UpgradeRecipe craftRecipe;
    public PickUpResource? pickUpResource;

    /// <summary>The place that the camera shows when the player asks for the way.</summary>
    public Transform? target;

    public override void InitCondition(SceneObject owner)
    {
        Look();
        pickUpResource?.onTake += Look;
    }

    /// <summary>Also teaches the recipe, because later steps need it.</summary>
    public override void ForceCompleteCondition()
    {
        UIManager.GetModule<UICraftTable>()?.UnlockRecipe(craftRecipe, updateSlots: true, showPopup: false);
        CompleteCondition();
    }

    public Place? Place => target;

    void Look()
    {
        if (UIManager.GetModule<UICraftTable>()?.Find(craftRecipe) is { isUnlock: true })
            CompleteCondition();
    }
}
