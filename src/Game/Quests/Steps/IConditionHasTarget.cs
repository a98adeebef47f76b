using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Steps;

/// <summary>A condition about a place in the world, which the camera can show.</summary>
public interface IConditionHasTarget
{
    Transform? target { get; }
}
