using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Reports;

/// <summary>Counts how often the player has begun to play and how often he has won, since the program was started and
/// since the game was installed.</summary>
public sealed class SessionLogging : Component
{
    const string StartedKey = "LastLevelStarted";

    static bool isListening;

    static SessionLogging() => ProcessState.OnReset(() =>
        (isListening, totalLevelsStarted, sessionLastLevel, sessionLevelsStarted, sessionLevelsPassedCount) =
            (false, 0, -1, 0, 0));

    /// <summary>Number of starts since the game was installed.</summary>
    public static int totalLevelsStarted { get; set; }
    public static int sessionLastLevel { get; set; } = -1;
    public static int sessionLevelsStarted { get; set; }
    public static int sessionLevelsPassedCount { get; set; }

    /// <summary>Only the first component listens, for as long as the program runs, because each scene may have
    /// one.</summary>
    protected override void OnCreate()
    {
        if (isListening)
            return;
        isListening = true;
        User.GetData().onDataSaved += static () => SaveServicePrefs.SetInt(StartedKey, totalLevelsStarted);
        User.GetSession().onGameFinished += static () => sessionLevelsPassedCount++;
        User.GetSession().onGameRunned += static () =>
        {
            totalLevelsStarted++;
            sessionLevelsStarted++;
        };
        totalLevelsStarted = SaveServicePrefs.ReadInt(StartedKey);
    }
}
