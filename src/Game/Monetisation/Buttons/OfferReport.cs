using Dunefall.Game.Core.Registry;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Ads;
using static Dunefall.Game.Reports.CustomEventsService;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>Reports to the people who balance the game which rewards players are offered for a film, and which they
/// take.</summary>
public static class OfferReport
{
    /// <summary>Reports an offer or a taken reward. <paramref name="kind"/> is "skip_time" or "get_resource".</summary>
    public static void Track(RewardType what, string kind, string adPlacement, VideoCountGroupService.GroupType group)
    {
        bool isVip = IAPHandler.HasVIP;
        string currency = (isVip ? CurrencyType.Vip : CurrencyType.Video).ToString();
        if (what == RewardType.Use)
        {
            int left = DiNodeExternal.TryGet(out VideoCountGroupService? films) ? films.GetGroup(group)?.Left ?? 0 : 0;
            UseCustomTrackRewardOffer(kind,
                new() { source = adPlacement, currency = isVip ? "vip" : "none", count = 1, total = left }, currency);
        }
        else if (isVip)
            ScreenCustomTrackRewardOffer(kind, adPlacement, currency);
        else
            AdvertisingAdapter.TrackRewardedOffer(adPlacement);
    }
}
