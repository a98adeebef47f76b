using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Reports;

namespace Dunefall.Game.DevTools;

/// <summary>Shows a developer the latest event that the game has reported.</summary>
public sealed class UIDebugEventLogs : Component
{
    public required Label textLogs;

    static UIDebugEventLogs() => ProcessState.OnReset(() => Instance = null);

    public static UIDebugEventLogs? Instance { get; private set; }

    protected override void OnCreate()
    {
        Instance = this;
        CustomEventsService.OnDisplayed += DisplayEvent;
        if (!Settings.GetSettings().isDebug)
            sceneObject.SetActive(false);
    }

    protected override void OnDestroy() => CustomEventsService.OnDisplayed -= DisplayEvent;

    public void DisplayEvent(string eventString)
    {
        if (!Settings.GetSettings().isDebug)
            return;
        Log.Message(eventString);
        textLogs.text = eventString;
        if (AnalyticsLogsData.instance is { IsDestroyed: false } kept)
            kept.TrackLog(eventString);
    }
}
