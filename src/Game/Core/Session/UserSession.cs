using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Session;

/// <summary>Knows whether the player is playing, has paused, won or lost. When an event is raised,
/// <see cref="sessionState"/> has already changed. This component outlives scenes, so listeners that belong to a scene
/// have to unsubscribe when they are destroyed.</summary>
[ExecutionOrder(Turn.Session)]
public sealed class UserSession : Component
{
    public event Action? onSessionStarted;
    public event Action? onGameRunned;
    public event Action? onGameFinished;
    public event Action? onGameFailed;
    public event Action? onRevive;
    public event Action? onGamePaused;
    public event Action? onGameResume;

    static UserSession() => ProcessState.OnReset(() => sessionsLogsCount = 0);

    /// <summary>Number of sessions that have begun since the program was started.</summary>
    public static int sessionsLogsCount { get; private set; }

    /// <summary>True once the game has run for the first time in this session.</summary>
    public bool gameStarted { get; private set; }
    public SessionStates sessionState { get; private set; }

    public void StartSession()
    {
        onSessionStarted?.Invoke();
        sessionsLogsCount++;
    }

    public void RunGame()
    {
        if (sessionState == SessionStates.running)
            return;
        gameStarted = true;
        Become(SessionStates.running, onGameRunned);
    }

    public void Win()
    {
        if (sessionState == SessionStates.running)
            Become(SessionStates.winned, onGameFinished);
    }

    public void Fail()
    {
        if (sessionState == SessionStates.running)
            Become(SessionStates.failed, onGameFailed);
    }

    public void PauseGame()
    {
        if (sessionState != SessionStates.paused)
            Become(SessionStates.paused, onGamePaused);
    }

    public void ResumeGame()
    {
        if (sessionState == SessionStates.paused)
            Become(SessionStates.running, onGameResume);
    }

    public void Revive()
    {
        if (sessionState == SessionStates.failed)
            Become(SessionStates.running, onRevive);
    }

    public void ReturnToLobby() => sessionState = SessionStates.lobby;

    /// <summary>Removes all listeners except those of <see cref="onSessionStarted"/>.</summary>
    public void ResetEvents() =>
        onGameRunned = onGameFinished = onGameFailed = onRevive = onGamePaused = onGameResume = null;

    public bool InternetConnection() => Application.IsOnline;

    void Become(SessionStates state, Action? listeners)
    {
        sessionState = state;
        listeners?.Invoke();
    }
}
