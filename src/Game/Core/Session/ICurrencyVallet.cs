using System;

namespace Dunefall.Game.Core.Session;

public enum ChangeType
{
    add = 0,
    remove = 1,
}

/// The player's money.
public interface ICurrencyVallet
{
    int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType.SoftCurrency);

    /// With a time the counters on the screen follow: at once for 0, else counting for that many seconds.
    /// The place tells listeners the cause.
    void AddMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null, string place = "");

    /// Never below 0.
    void RemoveMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null, string place = "");

    /// Gets the value asked for, which may be more than was there to remove.
    event Action<int, MoneyType, ChangeType, string>? OnMoneysChanged;
}
