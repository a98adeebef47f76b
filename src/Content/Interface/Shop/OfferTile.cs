using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Shop;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes an offer at the top of the shop, with what it gives and for how long beside its price.</summary>
static class OfferTile
{
    public const float Height = 180;

    const float TextLeft = 190;
    const float Edge = 26;
    const float ButtonWidth = 200;
    const float TextRight = ButtonWidth + Edge + 20;

    public static SceneObject Compose(Offer offer, OfferPopup popup, UIMoneys counters, CanvasGroup? buttonGroup = null)
    {
        var buy = new Button();
        var price = new Label { text = "–" };
        var name = Text(46, offer.Lip);
        var gift = Text(34);
        var slot = new PurchaseSlot { purchaseType = offer.Type, priceText = price };
        var picture = Shapes.Picture("Picture", offer.Picture, Anchor.Left, 158, new Vector2(98, 4));
        var button = RoundButton.Compose("Buy", Anchor.TopRight, new Vector2(-Edge, -16), new Vector2(ButtonWidth, 92),
            ButtonKind.Confirm, buy, 44, price);
        slot.button = button.Get<ButtonPaint>();
        PlayMoneysFlyFX gems = Fly(MoneyType.HardCurrency);
        PlayMoneysFlyFX coins = Fly(MoneyType.SoftCurrency);
        var tile = Ui.Object(offer.Title.English, Anchor.TopLeft, default, default, slot, popup, gems, coins,
            Shapes.Fill("Lip", offer.Lip, 34, down: 9),
            Shapes.Fill("Face", offer.Face, 34),
            Ui.Object("Shine", Anchor.FillTop, new Vector2(-18, Height * 0.4f), new Vector2(0, -8),
                new Image { sprite = Sprite.Rounded(27), colour = Palette.White(0.12f) }),
            picture,
            Line(name, 44),
            Line(gift, 90),
            Offer.Bonus(popup, Beside.Anchor, Beside.Size(40, Edge), Beside.At(138, Edge), Palette.PaleGold,
                offer.Lip, gather: 0),
            button);
        if (buttonGroup is not null)
            button.Add(buttonGroup);
        Offer.Tell(name, offer.Name);
        Offer.Tell(gift, offer.Gift);
        buy.onClick += slot.PurchaseItem;
        slot.OnSuccesfullPurchase += gems.Play;
        slot.OnSuccesfullPurchase += coins.Play;
        return tile;

        PlayMoneysFlyFX Fly(MoneyType type) =>
            new() { moneyType = type, originalTransform = (RectTransform)picture.transform, uimoneys = counters };
    }

    /// <summary>Places texts between the picture and the price. Below the price they may reach to the edge of the
    /// tile.</summary>
    static class Beside
    {
        public static readonly Anchor Anchor = Anchor.FillTop.By(0.5f, 0.5f);
        public static Vector2 Size(float height, float right = TextRight) => new(-TextLeft - right, height);
        public static Vector2 At(float down, float right = TextRight) => new((TextLeft - right) / 2, -down);
    }

    static Label Text(float size, Colour? outline = null) =>
        new() { size = size, minSize = 24, alignment = Alignment.Left, outline = outline };

    static SceneObject Line(Label text, float down) =>
        Ui.Object("Text", Beside.Anchor, Beside.Size(text.size), Beside.At(down), text);
}
