using Dunefall.Engine.Scenes;
using Dunefall.Game.Crafting;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>The next time the craft table opens, a hand shows how it works.</summary>
public sealed class SetCraftTableTutorial : GameAction
{
    public UICraftTableTutorial.TypeTutorial typeTutorial;
    public required UpgradeRecipe recipe;

    /// <summary>The first waiting time can be skipped for nothing.</summary>
    public bool hasFreeSkip;

    public override void OnStartAction(SceneObject owner)
    {
        if (isOpen)
            Node.GetExternal<UICraftTableTutorial>()?.SetTutorial(recipe, hasFreeSkip, typeTutorial);
    }

    /// <summary>Who has made it otherwise needs no lesson any more.</summary>
    public override void FireAction()
    {
        if (Node.GetExternal<UICraftTableTutorial>() is { IsTutorial: true } lesson && lesson.Recipe == recipe)
            lesson.Stop(recipe);
    }
}
