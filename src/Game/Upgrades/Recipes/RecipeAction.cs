using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Recipes;

/// What happens at a thing when one of its levels is complete.
public interface RecipeAction
{
    void Init(SceneObject target);
}
