using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;

namespace Dunefall.Content.Configuration;

/// <summary>The two kinds of money: coins and gems.</summary>
public static class Money
{
    public static readonly CurrencyData Coins =
        new() { name = "Cap", type = MoneyType.SoftCurrency, icon = Sprite.Icon("i_cap") };
    public static readonly CurrencyData Gems =
        new() { name = "Gem", type = MoneyType.HardCurrency, icon = Sprite.Icon("i_gem") };
}
