using Dunefall.Game.Core.Session;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class WalletTests : OnStage
{
    [Fact]
    public void The_wallet_never_falls_below_0_or_exceeds_its_limit()
    {
        new SavedGame(folder, () => []).Start();
        var data = User.GetData();
        string heard = "";
        data.OnMoneysChanged += (value, type, change, place) =>
            heard += $"{change} {value} {place}: {data.GetMoneys()}; ";
        data.AddMoneys(8, MoneyType.SoftCurrency, place: "chest");
        data.RemoveMoneys(10, MoneyType.SoftCurrency, place: "bench");
        data.AddMoneys(int.MaxValue, MoneyType.SoftCurrency);
        data.AddMoneys(1, MoneyType.SoftCurrency);
        Assert.Equal("add 8 chest: 8; remove 10 bench: 0; add 2147483647 : 2147483647; add 1 : 2147483647; ", heard);

        data.AddMoneys(1, MoneyType.HardCurrency);
        Assert.Contains("There is no currency of the type HardCurrency", Assert.Single(stage.Problems));
    }

    [Fact]
    public void Money_earned_in_a_session_counts_once_it_is_accepted()
    {
        new SavedGame(folder, () => []).Start();
        var data = User.GetData();
        data.AddMoneys(10, MoneyType.SoftCurrency, sessionMoneys: true);
        Assert.Equal((0, 10), (data.GetMoneys(), data.GetMoneys(getSessionMoneys: true)));
        data.AcceptSessionMoneys(MoneyType.SoftCurrency);
        data.AcceptSessionMoneys(MoneyType.SoftCurrency);
        Assert.Equal(20, data.GetMoneys());
    }
}
