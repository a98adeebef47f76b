using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.Actions;

/// What can be made only once can be made again when the hero has lost it.
public sealed class EnableCraftRecipe : GameAction
{
    public required UpgradeRecipe craftRecipe;
    public int neededCount = 1;

    public override void OnStartAction(SceneObject owner)
    {
        if (UIManager.GetModule<UICraftTable>() is { } table && table.Find(craftRecipe) is { isOneCraft: true, countCraft: > 0 } card
            && Node.GetExternal<CharacterInventory>()?.Collection.Has(card.Product, neededCount) == false)
            table.EraseRecipeCraftCount(craftRecipe);
    }

    public override void FireAction() { }
}
