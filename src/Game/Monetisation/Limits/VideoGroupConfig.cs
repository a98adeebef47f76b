using Dunefall.Engine.Assets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Monetisation.Limits;

/// How many films a player may watch for one kind of gift, and when he may again.
public sealed class VideoGroupConfig : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    public required VideoCountGroupService.GroupType Type;

    /// The wait begins with the first film, not with the last.
    public bool RunTimerAtStart;

    /// The player sees how many are left.
    public bool ShowCounter = true;

    /// On top of the counted ones.
    public int FreeCount;
    public int restoreTimeSec, watchedCountMax, restoreTimeSecVip, watchedCountMaxVip;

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
        ("Restore Time Sec VIP", restoreTimeSecVip), ("Watched Count Max VIP", watchedCountMaxVip), ("Show Counter", ShowCounter));
}
