namespace Dunefall.Game.Core.Registry;

/// <summary>Something that the player is to do, such as a step of the story.</summary>
public interface IGoal
{
    bool IsDone { get; }
}
