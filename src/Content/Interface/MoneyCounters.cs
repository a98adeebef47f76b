using Dunefall.Content.Configuration;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface;

/// Coins and gems at the top right.
public static class MoneyCounters
{
    const float Width = 206;

    public static SceneObject Compose()
    {
        var moneys = new UIMoneys();
        return GameInterface.Screen("Money", moneys,
            Counter(moneys, Money.Coins, "coin", new(Anchor.TopRight, -276, -60), new(Anchor.TopRight, -168, -48)),
            Counter(moneys, Money.Gems, "gem", new(Anchor.TopRight, -40, -60), new(Anchor.TopRight, -168, -136)));
    }

    static SceneObject Counter(UIMoneys moneys, CurrencyData currency, string sound, ScreenPlace.Corner portrait, ScreenPlace.Corner wide)
    {
        var (icon, amount, group) = (new Image { sprite = currency.icon, keepsAspect = true }, new Label { text = "0" }, new CanvasGroup());
        var pill = CounterPill.Compose(currency.name, wide.Anchor, default, Width, icon, amount);
        pill.Add(group);
        pill.Add(new ScreenPlace { portrait = portrait, wide = wide });
        moneys.moneyTypes.Add(new UIMoneyType { currency = currency, text = amount, icon = icon, canvas = group, countSounds = AudioClips.FindAll(sound) });
        return pill;
    }
}
