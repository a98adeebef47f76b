namespace Dunefall.Game.Core.Session;

public enum SessionStates
{
    lobby = 0,
    running = 1,
    paused = 2,
    winned = 3,
    failed = 4,
}
