namespace Dunefall.Game.Core.Session;

public enum MoneyType
{
    /// Coins.
    SoftCurrency = 0,
    /// Gems.
    HardCurrency = 1,
}
