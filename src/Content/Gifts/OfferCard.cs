using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Gifts.Rewards;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Player.View;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Gifts;

/// <summary>The white card above a gift. It shows what the gift is and how much of it there is, with a button to get it
/// for a film.</summary>
static class OfferCard
{
    const float CornerRadius = 34;

    /// <summary>Metres between the middles of the gift and of the card.</summary>
    const float AboveTheGift = 2;

    /// <summary>Metres from the middle of the card down to the part of the gift that it never covers. The gift's upper
    /// edge isn't part of that, or the card would find no room between a gift and the counters.</summary>
    const float AboveTheFront = AboveTheGift + 0.25f;

    /// <summary>Half the width and height of that part, in metres.</summary>
    static readonly Vector2 halfFront = new(0.5f, 0.25f);

    /// <summary>Size of the card. On an upright screen, it has to fit between the counters and the hero's
    /// head.</summary>
    static readonly Vector2 size = new(290, 160);

    static readonly Vector2 button = new(236, 72);
    static readonly Colour soft = Colour.Hex("#8D7C90");

    public static SceneObject Compose(string key, string name, Sprite picture, Label amount, GameplayReward reward,
        float giftHeight, ShowComponent near, out RewardVipButtonStateController film)
    {
        var title = new Label { text = name, size = 36, minSize = 22, colour = Palette.Plum };
        var press = new Button();
        amount.colour = soft;
        var panel = new UIPanel { showAnimation = UIElement.ShowAnimation.OutBack };
        film = new RewardVipButtonStateController
        {
            group = reward.FilmGroup, adPlacement = reward.AdPlacement,
            film = ("gift_get", "GET"), vip = ("gift_get", "GET"),
        };
        var face = FilmButton.Compose("Get", Anchor.Bottom.By(0.5f, 0.5f), new Vector2(0, 50), button, press);
        face.Add(film, new PressedByKeys { place = near }, KeyCap.Enter(press));
        // A note such as "3 left" hangs on the card's upper edge. On the button, it would hide the amount.
        ((RectTransform)face.Get<FilmButton>()!.left.Rect.Parent!).anchoredPosition =
            new Vector2(-20, size.Y - button.Y);
        var tail = Ui.Object("Tail", Anchor.Bottom.By(0.5f, 0.5f), new Vector2(40), default,
            new Image { sprite = Sprite.Rounded(7), colour = Colour.White });
        tail.transform.LocalEulerAngles = new Vector3(0, 0, 45);
        var whole = new CanvasGroup();
        var inSight = new StaysInSight
        {
            tip = tail.transform, pointsTo = new Vector2(0, -size.Y / 2), thing = new Vector3(0, -AboveTheFront, 0),
            halfThing = halfFront,
        };
        var seat = Ui.Object("Seat", Anchor.Fill, default, default, inSight, new GivesWay { group = whole },
            Shapes.Shadow(CornerRadius, 0.3f, 16, 8), tail, Shapes.Fill("Plate", Colour.White, CornerRadius),
            Ui.Object("Name", Anchor.Top, new Vector2(size.X - 40, 42), new Vector2(0, -2), title,
                new LocalizationComponent { key = key }),
            Ui.Object("Amount", Anchor.Top, new Vector2(size.X - 40, 38), new Vector2(0, -38),
                CentredRow.Compose(34,
                    new Image { sprite = picture, colour = picture.Kind == SpriteKind.Icon ? Colour.White : soft },
                    amount)),
            face);
        var card = Ui.InWorld("Offer", new Vector3(0, giftHeight + AboveTheGift, 0), size, 0,
            new LookAtCameraAnimation(), whole, Ui.Object("Card", Anchor.Fill, default, default, panel, seat));
        near.uiElement = panel;
        // The card covers the hero's bag and speech bubbles, because its button must be reachable.
        card.Get<Canvas>()!.order = SignOrder.Pressable;
        return card;
    }
}
