namespace Dunefall.Game.Core.Registry;

public enum MoneyType
{
    /// Coins.
    SoftCurrency = 0,
    /// Gems.
    HardCurrency = 1,
}
