namespace Dunefall.Game.Core.Session;

public enum MoneyType
{
    /// <summary>Coins.</summary>
    SoftCurrency = 0,
    /// <summary>Gems.</summary>
    HardCurrency = 1,
}
