using System.Text.RegularExpressions;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Reports;

/// <summary>Keeps the events of this and earlier sessions, for a developer to read, copy and clear.</summary>
[ExecutionOrder(Turn.Session)]
public sealed partial class AnalyticsLogsData : Component
{
    const string Key = "debug_analytics_logs";

    public required UIElement logsPanel;
    public required Label logs;

    static AnalyticsLogsData() => ProcessState.OnReset(() => instance = null);

    public static AnalyticsLogsData? instance { get; private set; }

    public string LogsData
    {
        get => Preferences.GetText(Key);
        set => Preferences.Set(Key, value);
    }

    protected override void OnCreate()
    {
        instance = this;
        logs.text = LogsData;
    }

    public void TrackLog(string log) => logs.text = LogsData += System.Environment.NewLine + log;

    /// <summary>Shows the events, or hides them again.</summary>
    public void SetActive()
    {
        if (logsPanel.IsShowed)
            logsPanel.Hide();
        else
            logsPanel.Show();
    }

    /// <summary>Copies the events to the clipboard, without the tags for their colours.</summary>
    public void CopyLogsData() => Application.Copy(Tags().Replace(logs.text, ""));

    public void Clear() => logs.text = LogsData = "";

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tags();
}
