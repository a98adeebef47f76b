using System.Numerics;
using Dunefall.Content.Configuration;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Shop;

namespace Dunefall.Content.Interface;

/// <summary>Coins and gems at the top right.</summary>
public static class MoneyCounters
{
    const float Width = 206;
    const float Beside = 168;
    const float Top = 60;
    const float SecondTop = 136;

    /// <summary>In the game a green plus leads from them into the shop, and a dot tells that there are gems for
    /// nothing.</summary>
    public static SceneObject Compose(bool leadsToShop = true)
    {
        var moneys = new UIMoneys();
        SceneObject coins =
            Counter(moneys, Money.Coins, "coin", new(Anchor.TopRight, -294, -Top), new(Anchor.TopRight, -Beside, -48));
        SceneObject gems = Counter(moneys, Money.Gems, "gem", new(Anchor.TopRight, -28, -Top),
            new(Anchor.TopRight, -Beside, -SecondTop));
        if (leadsToShop)
        {
            coins.Add(Plus());
            var plus = Plus();
            plus.Add(FreeGems());
            gems.Add(plus);
        }
        return GameInterface.Screen("Money", moneys, coins, gems);
    }

    /// <summary>So far down they reach over a card of that width in the middle of the screen.</summary>
    public static float HeightOver(float card) => Canvas.IsPortrait ? Top + CounterPill.Height
        : Canvas.ScreenSize.X / 2 - Beside - Width < card / 2 ? SecondTop + CounterPill.Height : 0;

    /// <summary>Those of the shop stand beside each other above its card, and wait for what flies to them.</summary>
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

    static SceneObject Plus()
    {
        var button = new Button();
        var way = new OpenShopButton();
        button.onClick += way.OpenShopGems;
        var plus = CounterPill.More(button);
        plus.Add(way);
        return plus;
    }

    static SceneObject FreeGems()
    {
        var dot = Ui.Object(
            "Free Gems",
            Anchor.TopRight,
            default,
            default,
            Shapes.Disc("Rim", Anchor.Centre, default, 15, Colour.White),
            Shapes.Disc("Dot", Anchor.Centre, default, 11, Palette.Coral));
        return Ui.Object("Notification", Anchor.Fill, default, new Vector2(6, -14),
            new ShopNotification { notification = dot }, dot);
    }
}
