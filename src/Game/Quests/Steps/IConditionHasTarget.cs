using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Steps;

/// A condition about a place in the world, which the camera can show.
public interface IConditionHasTarget
{
    Transform? target { get; }
}
