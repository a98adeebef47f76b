/*
 * Puts the whole shop window together from offer tiles, pack tiles and headings. Compose stacks
 * them in one column of rows, which is the content of the scroll view and also what the card's
 * size is reckoned from. A single UIMoneys is created first, given to the tiles and the screen,
 * and at last to the counters at the top. Closing goes through the screen's Hide, whether by
 * button or by key.
 */
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Shop;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes the shop: lasting offers at the top, then gems, then coins. A wide screen shows all of it at
/// once.</summary>
static class ShopScreen
{
    /// <summary>
    /// Number of tiers of each money, and also the number of columns on a wide screen, so that a
    /// grid then needs just one row. A further tier needs its own picture, price and purchase type.
    /// </summary>
    const int Packs = 6;
    const float Gap = 18;
    const float BetweenRows = 22;
    const float FadingEdge = 22;

    public static SceneObject Compose(CanvasGroup noAdsButton)
    {
        var counters = new UIMoneys();
        var close = new Button();
        var keys = new KeyFocus();
        var offers = Grid("Offers", OfferTile.Height, 1, 2,
            OfferTile.Compose(Offer.Vip, new UIVipPopup { config = Prices.Packs, inShop = true }, counters),
            OfferTile.Compose(Offer.NoAds, new UINoAdsPopup { config = Prices.Packs, inShop = true }, counters, noAdsButton));
        // The free pack takes the place of tier 0, which is why the loop for gems starts at 1 and
        // the one for coins at 0. It also hands out its button, which the keys need below.
        SceneObject gems = Grid("Gems", PackTile.Height, 3, Packs, PackTile.OfFreeGems(counters, out var free));
        SceneObject coins = Grid("Coins", PackTile.Height, 3, Packs);
        for (int i = 1; i < Packs; i++)
            gems.Add(PackTile.OfGems(i, counters));
        for (int i = 0; i < Packs; i++)
            coins.Add(PackTile.OfCoins(i, counters));

        var gemsTitle = Heading("i_gem", "shop_gems", "Gems");
        // The height follows from the rows themselves, so it changes when the grids change their
        // number of columns. The scroll view and the card both refer to this same transform.
        var rows = Ui.Object("Rows", Anchor.FillTop, default, default, new VerticalLayout
        {
            spacing = 19, fitsHeight = true, padding = new Padding(0, 0, Top: 16, Bottom: 16),
        },
            offers, gemsTitle, gems, Heading("i_cap", "shop_coins", "Coins"), coins);
        var scroll = new ScrollView { content = (RectTransform)rows.transform };
        // The mask is on the outer object and the scroll view on the inner one, so the rows move
        // while the fading edge stays in place.
        var card = Window.Card(default, Window.Title("shop_title", "SHOP"),
            Ui.Object("List", Anchor.Fill, new Vector2(0, -84), new Vector2(0, -30), new Mask { softness = FadingEdge },
                Ui.Object("Window", Anchor.Fill, default, default, scroll,
                    new ScreenPlace
                    {
                        wide = new(Anchor.Fill, 0, 0, new Vector2(-72, 0)),
                        portrait = new(Anchor.Fill, 0, 0, new Vector2(-48, 0))
                    },
                    rows)),
            Window.CloseButtonOfWideCard(close));
        card.Add(new CardSize
        {
            wide = new Vector2(1940, 1044), portrait = new Vector2(796, 1500), isElastic = true,
            abovePortrait = 80, content = (RectTransform)rows.transform, edges = 100,
        });
        var panel = Ui.Object("Panel", Anchor.Centre, default, new Vector2(0, -56), card);

        var screen = new UI_IAP_Shop
        {
            panel = (RectTransform)panel.transform, uimoneys = counters,
            scroll = scroll, gemsTransform = (RectTransform)gemsTitle.transform,
        };
        close.onClick += screen.Hide;
        keys.onBack += screen.Hide;
        // A key that is pressed once too often must neither buy anything nor start a film.
        keys.first = () => free.IsActiveAndEnabled ? free : close;
        var window = Window.Compose("Shop", screen, panel, keys);
        // These must be the same counters that the tiles hold, or bought money would have no
        // visible counter to fly to.
        window.Add(MoneyCounters.OfShop(counters));
        return window;
    }

    /// <summary>
    /// Composes a grid whose number of columns depends on the screen. Cells have a width of 0
    /// because the tiles fill the row; only their height is fixed. Six packs in 3 columns make two
    /// rows, 2 × 284 + 22 = 590 high, while 6 columns make one row of 284.
    /// </summary>
    static SceneObject Grid(
        string name,
        float height,
        int portrait,
        int wide,
        params System.ReadOnlySpan<EngineObject> tiles) => Ui.Object(name, Anchor.FillTop, default, default,
        [
            new GridLayout { cellSize = new Vector2(0, height), spacing = new Vector2(Gap, BetweenRows), fillsRows = true, fitsHeight = true },
            new GridColumns { portrait = portrait, wide = wide },
            .. tiles,
        ]);

    /// <summary>
    /// Composes the title above a grid. The English word serves both as the object's name and as
    /// the text that goes with the translation key. The picture is 62 high in a line of 44, so it
    /// reaches 9 beyond it above and below.
    /// </summary>
    static SceneObject Heading(string picture, string key, string english)
    {
        var text = new Label { size = 44, minSize = 30, fitsWidth = true, colour = Palette.Plum };
        var heading = Ui.Object(english, Anchor.FillTop, new Vector2(0, 44), default, new HorizontalLayout
        {
            spacing = 10, padding = new Padding(6, 0, 0, 0), gather = new Vector2(0, 0.5f),
        },
            Ui.Object("Picture", Anchor.Centre, new Vector2(62), default, new Image { sprite = Sprite.Icon(picture) }),
            Ui.Object("Text", Anchor.Centre, new Vector2(0, 44), default, text));
        Window.Translate(text, key, english);
        return heading;
    }
}
