using System.Globalization;
using Dunefall.Content.Interface.Shop;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Vip;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Remote.Texts;
using static Dunefall.Game.Monetisation.Purchases.IAPManager;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the store's question whether to buy something, which also says that no money is taken. In debug
/// mode it has buttons that let the purchase fail.</summary>
static class PurchaseScreen
{
    const float GrowSeconds = 0.35f;

    public static readonly Template Template = new("Purchase", () =>
    {
        var buy = new Button();
        var cancel = new Button();
        var close = new Button();
        var name = new Label { size = 52, minSize = 30, colour = Palette.Plum };
        var price = new Label();
        var picture = new Image { keepsAspect = true };
        var focus = new KeyFocus { frame = KeyFrame.Template };
        var outcome = new Label
        {
            text = Text("shop_wait", "One moment…"), size = 44, minSize = 30, wraps = true, colour = Palette.Plum
        };
        var choices = new CanvasGroup();
        var waiting = new CanvasGroup();
        var dialogue = new PurchaseDialogue { price = price, choices = choices, waiting = waiting };
        dialogue.onAsk += product => (picture.sprite, name.text) = Tell(product.id, name);
        dialogue.onFail += reason => outcome.text = reason == PurchaseFailure.NoConnection
            ? Text("shop_offline", "No connection. Try again later.")
            : Text(
            "shop_failed",
            "That didn’t work. Nothing was charged.");
        buy.onClick += dialogue.Buy;
        cancel.onClick += dialogue.Cancel;
        close.onClick += dialogue.Cancel;
        focus.onBack += cancel.Click;
        // A key that is pressed once too often must not buy anything.
        focus.first = () => cancel;

        var buttons = GameInterface.Screen("Choices", choices,
            RoundButton.Compose("Buy", Anchor.Bottom, new Vector2(0, 162), new Vector2(460, 124), ButtonKind.Confirm, buy, 58, price),
            Window.WideButton(
                "Cancel", Anchor.Bottom, new Vector2(0, 56), new Vector2(460, 86),
                ButtonKind.Cancel, cancel, "purchase_cancel", "NOT NOW", 38),
            Window.CloseButtonOfWideCard(close));
        if (Settings.GetSettings().isDebug)
            buttons.Add(Rehearsal("Card refused", -1, dialogue.Decline),
                Rehearsal("No connection", 1, dialogue.LoseConnection));
        var card = Window.Card(new Vector2(760, 680), Window.Title("purchase_title", "BUY THIS?"),
            Ui.Object("Picture", Anchor.Top, new Vector2(170), new Vector2(0, -84), picture),
            Shapes.Text(name, Anchor.Top, 660, new Vector2(0, -272)),
            Window.Text("shop_rehearsal", "A rehearsal: no money is taken", Anchor.Top, new Vector2(0, -336), 660, 34),
            buttons,
            GameInterface.Screen("Waiting", waiting,
                Ui.Object("Text", Anchor.Bottom, new Vector2(640, 160), new Vector2(0, 92), outcome)));
        dialogue.onAsk += _ =>
        {
            card.transform.LocalScale = default;
            card.transform.TweenScale(1, GrowSeconds).SetEase(Ease.OutBack).SetUnscaled();
        };
        return Ui.OnScreen(
            "",
            dialogue,
            focus,
            GameInterface.Screen("Veil", new Veil(focus),
                new Image { colour = Palette.Shadow.WithAlpha(0.55f), isTouchTarget = true }),
            card);
    });

    /// <summary>Composes a button below the card, on the left (−1) or on the right (1), that lets the purchase
    /// fail.</summary>
    static SceneObject Rehearsal(string what, int side, Action play)
    {
        var button = new Button();
        button.onClick += play;
        var rehearsal = RoundButton.Compose(what, Anchor.Bottom, new Vector2(side * 172, -100), new Vector2(328, 72),
            ButtonKind.Cancel, button, 28, new Label { text = "Try: " + what });
        rehearsal.Add(new LocalizationDisableChild());
        return rehearsal;
    }

    static (Sprite, string) Tell(string product, Label label) => GetPurchaseType(product) switch
    {
        PurchaseType.NoAds => (Offer.NoAds.Picture, Text("shop_no_ads", "No ads, forever")),
        PurchaseType.VIP => (Offer.Vip.Picture, VipBonusesLocalization.Write(Prices.Packs.VipDurationSeconds,
            Offer.Vip.Name.Key, Offer.Vip.Name.English)),
        >= PurchaseType.GemsTier1 and <= PurchaseType.GemsTier6 and var tier => (Sprite.Icon("i_gem"), Text(
            "shop_reward_gems",
            "{n} GEMS",
            Prices.Packs.ShopGemsCount[tier - PurchaseType.GemsTier1])),
        _ => (Sprite.Icon("i_cap"), product),
    };

    static string Text(string key, string english, int number = 0) =>
        LocalizationConfig.GetLocalizationFromKey(key,
            english.Replace("{n}", number.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal));
}
