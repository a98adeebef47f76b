using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Spare.Remote.Ads;

/// <summary>Offers rewards that cost the player a gem if he has one, and otherwise a film that he watches.</summary>
public static class RewardUtility
{
    public enum SuccessType
    {
        None = 0,
        ViewingAds = 1,
        UseTickedAds = 2,
    }

    public static void ShowRewardedAdWithHardCurrency(Action<bool, SuccessType> callback, string place)
    {
        var wallet = User.GetData();
        if (wallet.GetMoneys(moneyType: MoneyType.HardCurrency) <= 0)
        {
            AdvertisingAdapter.ShowRewardedAd(isEarned =>
                callback(isEarned, isEarned ? SuccessType.ViewingAds : SuccessType.None), place);
            return;
        }
        wallet.RemoveMoneys(1, MoneyType.HardCurrency, animateTime: 0);
        callback(true, SuccessType.UseTickedAds);
        Log.Message("Use tickets. The player pays instead of watching a film.");
    }
}
