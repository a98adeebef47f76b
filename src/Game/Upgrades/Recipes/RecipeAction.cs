namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>Something that happens at a building when one of its levels is complete, such as a reward.</summary>
public interface RecipeAction
{
    void Init(SceneObject target);
}
