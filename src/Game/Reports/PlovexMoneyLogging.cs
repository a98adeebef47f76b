using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote;

namespace Dunefall.Game.Reports;

/// <summary>Reports where the player earns and spends coins and gems.</summary>
public sealed class PlovexMoneyLogging : PlayerReports
{
    public sealed record CurrencyLogData(MoneyType moneyType, ReportBatch income, ReportBatch outcome);

    CurrencyLogData[] logsData = [];

    protected override void OnStart()
    {
        logsData =
        [
            new(MoneyType.SoftCurrency, Income(MoneyType.SoftCurrency, Plovex.trackSoftIncome),
                Outcome(MoneyType.SoftCurrency, Plovex.trackSoftOutcome)),
            new(MoneyType.HardCurrency, Income(MoneyType.HardCurrency, Plovex.trackHardIncome),
                Outcome(MoneyType.HardCurrency, Plovex.trackHardOutcome)),
        ];
        User.GetData().OnMoneysChanged += Note;
    }

    protected override void OnDestroy()
    {
        User.GetData().OnMoneysChanged -= Note;
        base.OnDestroy();
    }

    /// <summary>Called after the wallet has changed, so the amount before has to be calculated.</summary>
    void Note(int count, MoneyType type, ChangeType change, string place)
    {
        int now = User.GetData().GetMoneys(moneyType: type);
        foreach (var log in logsData)
            if (log.moneyType != type)
                continue;
            else if (change == ChangeType.add)
                log.income.Add(count, now - count, place);
            else
                log.outcome.Add(count, now + count, place);
    }

    ReportBatch Income(MoneyType type, System.Action<int, int, string> track) =>
        Batch($"income tracked: {type}", track);
    ReportBatch Outcome(MoneyType type, System.Action<int, int, string> track) =>
        Batch($"outcome tracked: {type}", track);
}
