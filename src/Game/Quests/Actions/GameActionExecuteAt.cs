namespace Dunefall.Game.Quests.Actions;

/// <summary>When an action acts that can do so early or late.</summary>
public enum GameActionExecuteAt
{
    None = 0,
    Start = 1,
    Complete = 2,
    Awake = 3,
}
