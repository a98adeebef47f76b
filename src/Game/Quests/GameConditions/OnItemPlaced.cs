using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Craftables;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a thing stands complete after the hero has brought all its parts. The quest panel lists the
/// missing parts.</summary>
public sealed class OnItemPlaced : Condition, IConditionQuestPanelRequirement,
    IConditionPlace, IShoppingList
{
    readonly QuestResourcesRequirment requirement = new();
    CharacterInventoryCollection? bag;

    public required PlaceableItem item;

    /// <summary>Shows the plan, which is hidden from the start.</summary>
    public override void Open() => item.craftableObject?.sceneObject.SetActive(true);

    public override void InitCondition(SceneObject owner)
    {
        if (item.IsPlaced || item.IsPlacedWithSaves)
            CompleteCondition();
        else
            item.onItemPlaced += CompleteCondition;
    }

    public override void OnDisable()
    {
        bag?.OnChanged -= Refresh;
        item.craftableObject?.onRemainedChanged -= Refresh;
        bag = null;
    }

    public override void ForceCompleteCondition()
    {
        item.PlaceItem();
        CompleteCondition();
    }

    public IRequirement? GetRequirements()
    {
        if (item.craftableObject is not { } place)
            return null;
        OnDisable();
        bag = DiNodeExternal.Get<CharacterInventory>()!.Collection;
        bag.OnChanged += Refresh;
        place.onRemainedChanged += Refresh;
        Refresh();
        return requirement;
    }

    public int Needs(InventoryElement element) =>
        item.craftableObject?.recipe.remainedResources.GetElementsCount(element) ?? 0;

    public Place? Place => new(item.transform) { IsToSee = !requirement.IsFilled() };

    void Refresh()
    {
        var recipe = item.craftableObject!.recipe;
        requirement.UpdateRequirments(recipe.requiredResources, UpgradeRecipe.Missing(recipe.remainedResources, bag!));
    }
}
