using Dunefall.Engine.Assets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Monetisation.Limits;

/// <summary>How many films a player may watch for one kind of reward, and how long he has to wait after that.</summary>
public sealed class VideoGroupConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public required VideoCountGroupService.GroupType Type;

    /// <summary>Begins the wait with the first film instead of the last one.</summary>
    public bool RunTimerAtStart;

    /// <summary>Shows the player how many films are left.</summary>
    public bool ShowCounter = true;

    /// <summary>Number of further rewards. In the shop, they come first and need no film.</summary>
    public int FreeCount;
    public int restoreTimeSec;
    public int watchedCountMax;
    public int restoreTimeSecVip;
    public int watchedCountMaxVip;

    public int RestoreTimeSec => IAPHandler.HasVIP ? restoreTimeSecVip : restoreTimeSec;
    public int WatchedCountMax => IAPHandler.HasVIP ? watchedCountMaxVip : watchedCountMax;

    public void Import(TableData.Row row)
    {
        FreeCount = row.TryGetValue("Free Count", FreeCount);
        restoreTimeSec = row.TryGetValue("Restore Time Sec", restoreTimeSec);
        watchedCountMax = row.TryGetValue("Watched Count Max", watchedCountMax);
        restoreTimeSecVip = row.TryGetValue("Restore Time Sec VIP", restoreTimeSecVip);
        watchedCountMaxVip = row.TryGetValue("Watched Count Max VIP", watchedCountMaxVip);
        ShowCounter = row.TryGetValue("Show Counter", ShowCounter);
    }

    public TableData.Row Export() => new(name,
        ("Free Count", FreeCount), ("Restore Time Sec", restoreTimeSec), ("Watched Count Max", watchedCountMax),
        ("Restore Time Sec VIP", restoreTimeSecVip),
        ("Watched Count Max VIP", watchedCountMaxVip), ("Show Counter", ShowCounter));
}
