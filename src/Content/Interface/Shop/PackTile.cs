/*
 * Builds the tiles that sell gems and coins, and the one that gives gems for nothing or for a
 * film. Each of the three public methods creates a purchase slot and its button, then hands them
 * to Compose, which adds what the tiles share and returns the flight of money through an out
 * parameter. Only then can the flight be hooked to the slot's success event. So a click reaches
 * the slot, and the slot's success starts the flight towards the counters, which the caller passes
 * in.
 */
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Shop;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes a pack of gems or coins: the amount, its picture and the button with the price. What is bought
/// flies to the counters.</summary>
static class PackTile
{
    public const float Height = 284;

    const float TextSize = 42;

    /// <summary>
    /// The x is added to the width of the tile, since the buttons are anchored to fill it: -36
    /// leaves 18 free on either side.
    /// </summary>
    static readonly Vector2 buttonSize = new(-36, 68);
    static readonly Vector2 place = new(0, 20);

    /// <summary>Composes a pack of gems, which costs money.</summary>
    public static SceneObject OfGems(int tier, UIMoneys counters)
    {
        var buy = new Button();
        var price = new Label { text = "–" };
        // Tiers count from 0 and are added to the first enum value, so tier 2 is the second value
        // after GemsTier1. The enum's gem values must stay consecutive and in the order of the
        // tiers.
        var slot = new PurchaseSlot { purchaseType = IAPManager.PurchaseType.GemsTier1 + tier, priceText = price };
        buy.onClick += slot.PurchaseItem;
        var face = Button("Buy", ButtonKind.Confirm, buy, price);
        // The slot needs the paint of the finished button, so this must follow the composing of
        // the face.
        slot.button = face.Get<ButtonPaint>();
        var tile = Compose(MoneyType.HardCurrency, tier, counters, TileKind.Sand, out var flight, slot, face);
        slot.OnSuccesfullPurchase += flight.Play;
        return tile;
    }

    /// <summary>Composes a pack of coins, which costs gems.</summary>
    public static SceneObject OfCoins(int tier, UIMoneys counters)
    {
        var buy = new Button();
        var price = new Label { text = "–" };
        var slot = new PurchaseCoinsSlot { purchaseConfig = Prices.Packs, coinTier = tier, priceText = price };
        buy.onClick += slot.PurchaseItem;
        var face = Button("Buy", ButtonKind.Confirm, buy, new Image { sprite = Sprite.Icon("i_gem") }, price);
        var tile = Compose(MoneyType.SoftCurrency, tier, counters, TileKind.Sand, out var flight, slot, face);
        slot.OnSuccesfullPurchase += flight.Play;
        // The refusal is looked up now, so the composed button must already carry one.
        slot.OnTooFewGems += face.Get<Refusal>()!.Show;
        // The counter is looked up only when the event is raised. That matters because ShopScreen
        // adds the counters to the window after it has composed the tiles.
        slot.OnTooFewGems += () => Refusal.Nod(counters.GetMoneyType(MoneyType.HardCurrency)!.canvas.transform);
        return tile;
    }

    /// <summary>Composes the pack of gems that costs nothing or a film.</summary>
    public static SceneObject OfFreeGems(UIMoneys counters, out Button free)
    {
        var slot = new PurchaseSlot { purchaseType = IAPManager.PurchaseType.GemsTier1 };
        free = new Button();
        var text = new Label();
        var breath = new Breathing();
        SceneObject take = Button("Free", ButtonKind.OwnThings, free, text);
        // Both buttons have the same place and size, so they cover each other if both are shown.
        // The state controller below receives both.
        SceneObject watch = FilmButton.Compose("Film", Anchor.FillBottom, place, buttonSize, new Button());
        Window.Translate(text, "free", "FREE");
        take.Add(breath);
        var film = new RewardVipButtonStateController
        {
            group = VideoCountGroupService.GroupType.ShopGems, adPlacement = ShopButtonStateController.Placement
        };
        watch.Add(film);
        var states = new ShopButtonStateController { free = take, film = film };
        var tile =
            Compose(MoneyType.HardCurrency, 0, counters, TileKind.Gold, out var flight, slot, states, take, watch);
        // The component sits on the free button but acts on the whole tile, which exists only
        // after Compose has returned.
        breath.target = tile.transform;
        free.onClick += states.WatchFree;
        // The gems are handed out by the slot and not by the button, so that the same success
        // event starts the flight. The 0 must match the tier given to Compose, whose amount the
        // tile shows.
        states.OnWatch += () => slot.BuyGems(0);
        slot.OnSuccesfullPurchase += flight.Play;
        return tile;
    }

    static SceneObject Compose(MoneyType type, int tier, UIMoneys counters, TileKind kind, out PlayMoneysFlyFX flight,
        params ReadOnlySpan<EngineObject> parts)
    {
        var amount = new Label { size = 46, minSize = 30, colour = Palette.Plum };
        // Tiers count from 0 but pictures from 1: gems of tier 0 use "pack_gems_1", coins of tier
        // 5 use "pack_coins_6".
        var picture = Shapes.Picture("Picture",
            Sprite.Icon($"pack_{(type == MoneyType.HardCurrency ? "gems" : "coins")}_{tier + 1}"),
            Anchor.Top,
            160,
            new Vector2(0, -123));
        flight = new PlayMoneysFlyFX
        {
            moneyType = type, originalTransform = (RectTransform)picture.transform, uimoneys = counters
        };
        return Tile.Compose("Pack", Anchor.TopLeft.By(0.5f, 0.5f), default, default, kind,
            [flight, new PurchaseCurrencyView
            {
                currencyType = type, tierID = tier, purchaseConfig = Prices.Packs, purchaseCountText = amount
            },
            Shapes.Disc("Glow", Anchor.Top, new Vector2(0, -126), 78, Palette.White(0.55f)), picture,
            Ui.Object("Amount", Anchor.FillTop, new Vector2(-24, 46), new Vector2(0, -11), amount), .. parts]);
    }

    static SceneObject Button(string name, ButtonKind kind, Button button, params ReadOnlySpan<Graphic> signs) =>
        RoundButton.Compose(name, Anchor.FillBottom, place, buttonSize, kind, button, TextSize, signs);
}
