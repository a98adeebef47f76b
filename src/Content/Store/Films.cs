using Dunefall.Game.Monetisation.Limits;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Content.Store;

/// <summary>How many rewards the player can get for films: four of each kind in two hours, or seven with the VIP pack.
/// In the shop, the first of them needs no film. Gold chests have no limit here, because the next one only appears
/// after a while.</summary>
public static class Films
{
    const int TwoHoursInSeconds = 7200;

    /// <summary>One entry for each kind of gift. Saves use the order, so a new kind must come last.</summary>
    public static readonly VideoGroupConfig[] All = Array.ConvertAll(Enum.GetValues<GroupType>(), static type =>
        type == GroupType.GoldChest ? new VideoGroupConfig { name = type.ToString(), Type = type } : Limited(type));

    static VideoGroupConfig Limited(GroupType type) => new()
    {
        // The shop has a gift without a film every two hours, even if the player watches none.
        name = type.ToString(), Type = type, RunTimerAtStart = type == GroupType.ShopGems, FreeCount = 1,
        watchedCountMax = 3, restoreTimeSec = TwoHoursInSeconds,
        watchedCountMaxVip = 6, restoreTimeSecVip = TwoHoursInSeconds,
    };
}
