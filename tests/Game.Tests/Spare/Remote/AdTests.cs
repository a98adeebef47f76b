using Dunefall.Game.Core.Session;
using Dunefall.Game.Spare.Remote.Ads;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Remote;

public sealed class AdTests : OnStage
{
    const string Place = "ad_rewarded_upgrades";

    readonly List<string> answers = [];

    [Fact]
    public void A_player_with_a_gem_pays_with_it_instead_of_watching_a_film()
    {
        new SavedGame(folder, static () => []).Start();
        User.GetData().AddCurrencyType(new CurrencyData { name = "Gem", type = MoneyType.HardCurrency });
        User.GetData().AddMoneys(1, MoneyType.HardCurrency);
        for (int i = 0; i < 2; i++)
            RewardUtility.ShowRewardedAdWithHardCurrency((isEarned, how) => answers.Add($"{isEarned} {how}"), Place);
        Assert.Equal(["True UseTickedAds", "True ViewingAds"], answers);
        Assert.Equal(0, User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency));
    }
}
