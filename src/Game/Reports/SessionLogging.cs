using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Reports;

/// <summary>Counts how often the player began to play and how often he won, in this process and altogether.</summary>
public sealed class SessionLogging : Component
{
    const string StartedKey = "LastLevelStarted";

    static bool isListening;

    static SessionLogging() => ProcessState.OnReset(() =>
        (isListening, totalLevelsStarted, sessionLastLevel, sessionLevelsStarted, sessionLevelsPassedCount) =
            (false, 0, -1, 0, 0));

    /// <summary>Since the game was installed.</summary>
    public static int totalLevelsStarted { get; set; }
    public static int sessionLastLevel { get; set; } = -1;
    public static int sessionLevelsStarted { get; set; }
    public static int sessionLevelsPassedCount { get; set; }

    /// <summary>The first one listens for the whole process; each scene may have its own.</summary>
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
