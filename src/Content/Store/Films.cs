using Dunefall.Game.Monetisation.Limits;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Content.Store;

/// <summary>How many films can be watched for each kind of gift. The first gift needs no film. After that, there are
/// three films in two hours, or six with the VIP pack.</summary>
public static class Films
{
    const int TwoHoursInSeconds = 7200;

    /// <summary>One entry for each kind of gift. Saves use the order, so a new kind must come last.</summary>
    public static readonly VideoGroupConfig[] All =
        Array.ConvertAll(Enum.GetValues<GroupType>(), static type => new VideoGroupConfig
        {
            // The shop has a gift without a film every two hours, even if the player watches none.
            name = type.ToString(), Type = type, RunTimerAtStart = type == GroupType.ShopGems, FreeCount = 1,
            watchedCountMax = 3, restoreTimeSec = TwoHoursInSeconds,
            watchedCountMaxVip = 6, restoreTimeSecVip = TwoHoursInSeconds,
        });
}
