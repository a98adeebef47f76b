using System;

namespace Dunefall.Game.Core.Session;

public enum ChangeType
{
    add = 0,
    remove = 1,
}

/// <summary>The player's money.</summary>
public interface ICurrencyVallet
{
    int GetMoneys(bool getSessionMoneys = false, MoneyType moneyType = MoneyType.SoftCurrency);

    /// <summary>With a time the counters on the screen follow: at once for 0, else counting for that many seconds.
    /// The place tells listeners the cause.</summary>
    void AddMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "");

    /// <summary>Never below 0.</summary>
    void RemoveMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "");

    /// <summary>Gets the value asked for, which may be more than was there to remove.</summary>
    event Action<int, MoneyType, ChangeType, string>? OnMoneysChanged;
}
