namespace Dunefall.Game.Quests.Actions;

/// When an action acts that can do so early or late.
public enum GameActionExecuteAt
{
    None = 0,
    Start = 1,
    Complete = 2,
    Awake = 3,
}
