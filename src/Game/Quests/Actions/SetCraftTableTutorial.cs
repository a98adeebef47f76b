using Dunefall.Game.Crafting;
using Dunefall.Game.Upgrades.Recipes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Lets a hand show how the craft table works when it is opened next.</summary>
public sealed class SetCraftTableTutorial : GameAction
{
    public UICraftTableTutorial.TypeTutorial typeTutorial;
    public required UpgradeRecipe recipe;

    /// <summary>Lets the player skip the first waiting time for free.</summary>
    public bool hasFreeSkip;

    public override void OnStartAction(SceneObject owner)
    {
        if (isOpen)
            Node.GetExternal<UICraftTableTutorial>()?.SetTutorial(recipe, hasFreeSkip, typeTutorial);
    }

    /// <summary>Ends the lesson if the player has made the item without it.</summary>
    public override void FireAction()
    {
        if (Node.GetExternal<UICraftTableTutorial>() is { IsTutorial: true } lesson && lesson.Recipe == recipe)
            lesson.Stop(recipe);
    }
}
