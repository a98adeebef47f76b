using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Vip;
using static Dunefall.Game.Monetisation.Purchases.IAPManager;

namespace Dunefall.Content.Interface.Shop;

/// <summary>An offer with a lasting effect, such as VIP, with its look and its texts in the shop and in a window of its
/// own.</summary>
sealed record Offer(
    PurchaseType Type, Sprite Picture, Colour Face, Colour Lip, Offer.Text Title,
    Offer.Text Name, Offer.Text Span, Offer.Text Gift, Offer.Text More)
{
    /// <summary>A text with its key in the translations. The English text has {n} in place of the number of
    /// days.</summary>
    public readonly record struct Text(string Key, string English);

    public static readonly Offer Vip = new(PurchaseType.VIP, Sprite.Icon("i_crown"), Palette.Violet, Palette.Plum,
        new("vip_title", "VIP"), new("shop_vip", "VIP for {n} days"),
        new("shop_vip_description", "GET EXCLUSIVE\nBONUSES FOR <color=yellow>{n} DAYS</color>!"),
        new("vip_gifts", "Gifts without videos"), new("vip_more", "More gifts, no ads"));

    public static readonly Offer NoAds = new(PurchaseType.NoAds, Sprite.Icon("i_no_ads"), Palette.Teal, Palette.TealLip,
        new("no_ads_title", "NO ADS"), new("shop_no_ads", "No ads, forever"), new("no_ads_forever", "Forever"),
        new("no_ads_videos", "Videos only when you ask"), new("no_ads_play", "No ads while you play"));

    /// <summary>Writes a text of the offer on a label in the player's language.</summary>
    public static void Tell(Label label, Text text)
    {
        if (text.English.Contains("{n}", StringComparison.Ordinal))
            label.sceneObject.Add(
                new VipBonusesLocalization { config = Prices.Packs, key = text.Key, english = text.English });
        else
            Window.Translate(label, text.Key, text.English);
    }

    /// <summary>Composes the gems and coins that the player gets at once with the offer.</summary>
    public static SceneObject Bonus(OfferPopup popup, Anchor anchor, Vector2 size, Vector2 at, Colour colour,
        Colour? outline, float gather)
    {
        popup.gemsCountText = Amount();
        popup.coinsCountText = Amount();
        return Ui.Object("Bonus", anchor, size, at,
            new HorizontalLayout { spacing = 10, gather = new Vector2(gather, 0.5f) },
            Picture("i_gem"), Ui.Object("Gems", Anchor.Centre, new Vector2(0, size.Y), default, popup.gemsCountText),
            Picture("i_cap"), Ui.Object("Coins", Anchor.Centre, new Vector2(0, size.Y), default, popup.coinsCountText));

        Label Amount() => new()
        {
            size = size.Y, minSize = 24, fitsWidth = true,
            alignment = Alignment.Left, colour = colour, outline = outline
        };
        SceneObject Picture(string thing) => Ui.Object(thing, Anchor.Centre, new Vector2(1.4f * size.Y), default,
            new Image { sprite = Sprite.Icon(thing) });
    }
}
