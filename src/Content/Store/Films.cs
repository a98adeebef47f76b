using System;
using Dunefall.Game.Monetisation.Limits;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Content.Store;

/// <summary>How many films there are for each kind of gift: a free one, then three in two hours, with VIP
/// six.</summary>
public static class Films
{
    const int TwoHours = 7200;

    /// <summary>Saved in this order: a new one comes last.</summary>
    public static readonly VideoGroupConfig[] All =
        Array.ConvertAll(Enum.GetValues<GroupType>(), static type => new VideoGroupConfig
        {
            // In the shop there is a free one every two hours, whoever takes no more.
            name = type.ToString(), Type = type, RunTimerAtStart = type == GroupType.ShopGems, FreeCount = 1,
            watchedCountMax = 3, restoreTimeSec = TwoHours, watchedCountMaxVip = 6, restoreTimeSecVip = TwoHours,
        });
}
