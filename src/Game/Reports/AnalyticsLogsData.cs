using System.Text.RegularExpressions;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core;

namespace Dunefall.Game.Reports;

/// <summary>Keeps the events of this and earlier sessions, for a developer to read, copy and clear.</summary>
[ExecutionOrder(Turn.Session)]
public sealed partial class AnalyticsLogsData : Component
{
    const string Key = "debug_analytics_logs";

    public required SceneObject logsPanel;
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

    public void SetActive() => logsPanel.SetActive(!logsPanel.ActiveSelf);

    /// <summary>Copies the events to the clipboard, without the tags for their colours.</summary>
    public void CopyLogsData() => Application.Copy(Tags().Replace(logs.text, ""));

    public void Clear() => logs.text = LogsData = "";

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tags();
}
