using Dunefall.Engine.Assets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Monetisation.Limits;

/// <summary>How many films a player may watch for one kind of gift, and when he may again.</summary>
public sealed class VideoGroupConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public required VideoCountGroupService.GroupType Type;

    /// <summary>The wait begins with the first film, not with the last.</summary>
    public bool RunTimerAtStart;

    /// <summary>The player sees how many are left.</summary>
    public bool ShowCounter = true;

    /// <summary>On top of the counted ones.</summary>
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
