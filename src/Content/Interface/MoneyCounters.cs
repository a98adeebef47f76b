using Dunefall.Content.Configuration;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Shop;

namespace Dunefall.Content.Interface;

/// <summary>Composes the counters of coins and gems at the top right.</summary>
public static class MoneyCounters
{
    const float Width = 206;
    const float RightMargin = 168;
    const float Top = 60;
    const float GemsTop = 136;

    /// <summary>Composes the counters. If they lead to the shop, each has a green plus, and a dot tells when there are
    /// free gems. An empty counter without a plus is hidden.</summary>
    public static SceneObject Compose(bool leadsToShop = true)
    {
        var moneys = new UIMoneys();
        SceneObject coins =
            Counter(moneys, Money.Coins, "coin", new(Anchor.TopRight, -294, -Top),
                new(Anchor.TopRight, -RightMargin, -48));
        SceneObject gems = Counter(moneys, Money.Gems, "gem", new(Anchor.TopRight, -28, -Top),
            new(Anchor.TopRight, -RightMargin, -GemsTop));
        foreach (var counter in moneys.moneyTypes)
            counter.hideIfNone = true;
        if (leadsToShop)
        {
            coins.Add(PlusOf(moneys.GetMoneyType(MoneyType.SoftCurrency)!));
            var plus = PlusOf(moneys.GetMoneyType(MoneyType.HardCurrency)!);
            plus.Add(FreeGems());
            gems.Add(plus);
        }
        return GameInterface.Screen("Money", moneys, coins, gems);
    }

    /// <summary>Returns how far the counters reach down over a card of this width in the middle of the screen, in
    /// canvas units.</summary>
    public static float HeightOver(float card)
    {
        if (Canvas.IsPortrait)
            return Top + CounterPill.Height;
        bool isOverCard = Canvas.ScreenSize.X / 2 - RightMargin - Width < card / 2;
        return isOverCard ? GemsTop + CounterPill.Height : 0;
    }

    /// <summary>Composes the shop's own counters, side by side above its card. They change only when the money that was
    /// bought has flown to them.</summary>
    public static SceneObject OfShop(UIMoneys moneys)
    {
        moneys.LockGlobalUpdate = true;
        return GameInterface.Screen("Money", moneys,
            Counter(moneys, Money.Coins, "coin", new(Anchor.TopRight, -294, -40), new(Anchor.TopRight, -460, -26)),
            Counter(moneys, Money.Gems, "gem", new(Anchor.TopRight, -28, -40), new(Anchor.TopRight, -196, -26)));
    }

    static SceneObject Counter(UIMoneys moneys, CurrencyData currency, string sound, ScreenPlace.Corner portrait,
        ScreenPlace.Corner wide)
    {
        var icon = new Image { sprite = currency.icon, keepsAspect = true };
        var amount = new Label { text = "0" };
        var group = new CanvasGroup();
        var pill = CounterPill.Compose(currency.name, wide.Anchor, default, Width, icon, amount);
        pill.Add(group);
        pill.Add(new ScreenPlace { portrait = portrait, wide = wide });
        moneys.moneyTypes.Add(new UIMoneyType
        {
            currency = currency, text = amount, icon = icon, canvas = group, countSounds = AudioClips.FindAll(sound)
        });
        return pill;
    }

    static SceneObject PlusOf(UIMoneyType counter)
    {
        var button = new Button();
        var shopButton = new OpenShopButton();
        button.onClick += shopButton.OpenShopGems;
        shopButton.onAllowed += () =>
        {
            counter.hideIfNone = false;
            counter.Show();
        };
        var plus = CounterPill.More(button);
        plus.Add(shopButton);
        return plus;
    }

    static SceneObject FreeGems()
    {
        var dot = Ui.Object("Free Gems", Anchor.TopRight, default, default,
            Shapes.Disc("Rim", Anchor.Centre, default, 15, Colour.White),
            Shapes.Disc("Dot", Anchor.Centre, default, 11, Palette.Coral));
        return Ui.Object("Notification", Anchor.Fill, default, new Vector2(6, -14),
            new ShopNotification { notification = dot }, dot);
    }
}
