namespace Dunefall.Game.Core.Registry;

/// Something that the player is to do, such as a step of the story.
public interface IGoal
{
    bool IsDone { get; }
}
