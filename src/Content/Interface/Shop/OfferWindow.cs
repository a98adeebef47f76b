using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Monetisation.Vip;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes a window for one offer: how long it lasts, what comes with it, what it does, and one
/// button.</summary>
static class OfferWindow
{
    public const string Vip = "VIP Offer";
    public const string FreeVip = "Free VIP Offer";
    public const string NoAds = "No Ads Offer";

    const float InnerWidth = 728;
    const float FirstLine = 378;
    const float LineHeight = 78;
    const float LineDistance = 88;

    static readonly Vector2 size = new(800, 868);
    static readonly Vector2 button = new(460, 136);

    public static SceneObject OfVip()
    {
        var popup = new UIVipPopup { config = Prices.Packs };
        var span = Span();
        Offer.Tell(span, Offer.Vip.Span);
        popup.durationText = span.Get<VipBonusesLocalization>();
        return Compose(Vip, Offer.Vip, popup, span, Bonus(popup), Buy(Offer.Vip, popup));
    }

    public static SceneObject OfNoAds()
    {
        var popup = new UINoAdsPopup { config = Prices.Packs };
        var span = Span();
        Offer.Tell(span, Offer.NoAds.Span);
        return Compose(NoAds, Offer.NoAds, popup, span, Bonus(popup), Buy(Offer.NoAds, popup));
    }

    /// <summary>Composes the offer of free VIP, which is made once and lasts for a while.</summary>
    public static SceneObject OfFreeVip()
    {
        var take = new Button();
        var span = Span();
        var popup = new UIVipPopup { config = Prices.Packs, freeTrial = true, freeTrialDurationText = span };
        take.onClick += popup.GetFreeTrial;
        var free = Window.Text("free", "FREE", Anchor.Centre, default, InnerWidth - 60, 54);
        return Compose(FreeVip, Offer.Vip, popup, span, free,
            Window.WideButton("Take", Anchor.Bottom, new Vector2(0, 48), button, ButtonKind.OwnThings, take,
                "film_take", "TAKE", 64));
    }

    static SceneObject Compose(string name, Offer offer, OfferPopup popup, Label span, SceneObject bonus,
        SceneObject action)
    {
        var close = new Button();
        var keys = new KeyFocus();
        var picture = Shapes.Picture("Picture", offer.Picture, Anchor.Centre, 230, new Vector2(-170, 4));
        popup.fx = Ui.Object("Glow", Anchor.Centre, default, new Vector2(-170, 0),
            new Breathing { size = 1.08f, seconds = 2.4f },
            Shapes.Disc("Disc", Anchor.Centre, default, 118, Palette.White(0.16f)));
        var corner = Window.CloseButtonOfWideCard(close);
        var card =
            Window.Card(size, Window.Title(offer.Title.Key, offer.Title.English, 520, (offer.Face, offer.Lip)), action,
            Ui.Object("What", Anchor.Top, new Vector2(InnerWidth, 270), new Vector2(0, -84),
                Shapes.Fill("Lip", offer.Lip, 34, down: 7),
                Shapes.Fill("Face", offer.Face, 34),
                popup.fx,
                picture,
                span.sceneObject),
            Line(0, bonus), Line(1, Promise(offer.Gift)), Line(2, Promise(offer.More)), corner);
        span.outline = offer.Lip;
        popup.panel = (RectTransform)Ui.Object("Panel", Anchor.Centre, default, new Vector2(0, -30), card).transform;
        if (popup is UIVipPopup vip)
            vip.closeButton = (RectTransform)corner.transform;
        close.onClick += popup.Hide;
        keys.onBack += popup.Hide;
        // These windows mostly open unasked. An Enter that was meant for the game must neither buy anything nor decline
        // the free offer.
        keys.first = () => popup is UIVipPopup { freeTrial: true } ? null : close;
        return Window.Compose(name, popup, popup.panel.sceneObject, keys);
    }

    /// <summary>Composes the text beside the picture that tells how long the offer lasts.</summary>
    static Label Span()
    {
        var text = new Label { size = 60, minSize = 30, wraps = true };
        Ui.Object("Span", Anchor.Centre, new Vector2(350, 220), new Vector2(160, 0), text);
        return text;
    }

    static SceneObject Bonus(OfferPopup popup) =>
        Offer.Bonus(popup, Anchor.Centre, new Vector2(InnerWidth - 60, 54), default, Palette.Plum, null, gather: 0.5f);

    static SceneObject Buy(Offer offer, OfferPopup popup)
    {
        var buy = new Button();
        var price = new Label { text = "–" };
        var slot = new PurchaseSlot { purchaseType = offer.Type, priceText = price };
        buy.onClick += slot.PurchaseItem;
        var face =
            RoundButton.Compose("Buy", Anchor.Bottom, new Vector2(0, 48), button, ButtonKind.Confirm, buy, 64, price);
        slot.button = face.Get<ButtonPaint>();
        face.Add(slot);
        return face;
    }

    static SceneObject Line(int number, SceneObject content) => Ui.Object("Line", Anchor.Top,
        new Vector2(InnerWidth, LineHeight),
        new Vector2(0, -FirstLine - number * LineDistance),
        Shapes.Fill("Well", Tray.Ground, 28),
        content);

    static SceneObject Promise(Offer.Text text) => Ui.Object("Promise", Anchor.Fill, default, default,
        Ui.Object("Tick", Anchor.Left.By(0.5f, 0.5f), new Vector2(46), new Vector2(52, 1),
            new Image { sprite = Sprite.Pictogram("check"), colour = Palette.Plum }),
        Window.Text(text.Key, text.English, Anchor.Left, new Vector2(88, 0), InnerWidth - 116, 42, Alignment.Left));
}
