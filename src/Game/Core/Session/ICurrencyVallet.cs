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

    /// <summary>Adds money. If <paramref name="animateTime"/> isn't null, the counters on the screen count up for that
    /// many seconds. <paramref name="place"/> tells listeners where the money comes from.</summary>
    void AddMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "");

    /// <summary>Removes money, but never more than there is.</summary>
    void RemoveMoneys(int value, MoneyType moneyType, bool sessionMoneys = false, float? animateTime = null,
        string place = "");

    /// <summary>Raised with the amount that was asked for, which can be more than there was to remove.</summary>
    event Action<int, MoneyType, ChangeType, string>? OnMoneysChanged;
}
