namespace Dunefall.Game.Quests.Steps;

/// <summary>A condition with a place in the world that the camera can show.</summary>
public interface IConditionHasTarget
{
    Transform? target { get; }
}
