using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Recipes;

/// <summary>What happens at a thing when one of its levels is complete.</summary>
public interface RecipeAction
{
    void Init(SceneObject target);
}
