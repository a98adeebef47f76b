using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.Actions;

/// The next time the craft table opens, a hand shows how it works.
public sealed class SetCraftTableTutorial : GameAction
{
    public UICraftTableTutorial.TypeTutorial typeTutorial;
    public required UpgradeRecipe recipe;

    /// The first waiting time can be skipped for nothing.
    public bool hasFreeSkip;

    public override void OnStartAction(SceneObject owner) => Node.GetExternal<UICraftTableTutorial>()?.SetTutorial(recipe, hasFreeSkip, typeTutorial);
    public override void FireAction() { }
}
