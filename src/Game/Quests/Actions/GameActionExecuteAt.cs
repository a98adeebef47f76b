namespace Dunefall.Game.Quests.Actions;

/// <summary>The moment of a step at which an action runs, for actions that leave the choice.</summary>
public enum GameActionExecuteAt
{
    None = 0,
    Start = 1,
    Complete = 2,
    Awake = 3,
}
