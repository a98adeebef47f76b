using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Lets the hero make an item again that can be made only once, if he has lost it.</summary>
public sealed class EnableCraftRecipe : GameAction
{
    public required UpgradeRecipe craftRecipe;
    public int neededCount = 1;

    public override void OnStartAction(SceneObject owner) =>
        UIManager.GetModule<UICraftTable>()?.Replace(craftRecipe, neededCount);

    public override void FireAction() { }
}
