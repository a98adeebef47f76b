using System;
using System.Collections.Generic;
using System.Numerics;
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Store;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Monetisation.Shop;
using static Dunefall.Game.Monetisation.Shop.ShopButtonStateController;

namespace Dunefall.Content.Interface.Shop;

/// A pack of gems or coins: how much, its picture, and the button that tells what it takes. What is bought flies to the
/// counters.
static class PackTile
{
    public const float Height = 284;

    const float TextSize = 42;

    static readonly Vector2 button = new(-36, 68), place = new(0, 20);

    /// For money.
    public static SceneObject OfGems(int tier, UIMoneys counters)
    {
        var (buy, price) = (new Button(), new Label { text = "–" });
        var slot = new PurchaseSlot { purchaseType = IAPManager.PurchaseType.GemsTier1 + tier, priceText = price };
        buy.onClick += slot.PurchaseItem;
        var face = Button("Buy", ButtonKind.Confirm, buy, price);
        slot.button = face.Get<ButtonPaint>();
        var tile = Compose(MoneyType.HardCurrency, tier, counters, TileKind.Sand, out var flight, slot, face);
        slot.OnSuccesfullPurchase += flight.Play;
        return tile;
    }

    /// For gems.
    public static SceneObject OfCoins(int tier, UIMoneys counters, Action onTooFewGems)
    {
        var (buy, price) = (new Button(), new Label { text = "–" });
        var slot = new PurchaseCoinsSlot { purchaseConfig = Prices.Packs, coinTier = tier, priceText = price };
        buy.onClick += slot.PurchaseItem;
        var tile = Compose(MoneyType.SoftCurrency, tier, counters, TileKind.Sand, out var flight, slot, Button("Buy", ButtonKind.Confirm, buy, new Image { sprite = Sprite.Icon("i_gem") }, price));
        slot.OnSuccesfullPurchase += flight.Play;
        slot.OnTooFewGems += onTooFewGems;
        return tile;
    }

    /// The one that costs nothing, or a film.
    public static SceneObject OfFreeGems(UIMoneys counters, out Button free)
    {
        var slot = new PurchaseSlot { purchaseType = IAPManager.PurchaseType.GemsTier1 };
        free = new Button();
        var (film, gift, wait, freeText, breath) = (new Button(), new Button(), new Button(), new Label(), new Breathing());
        SceneObject take = Button("Free", ButtonKind.OwnThings, free, freeText), watch = Film(film, FilmButton.Price.Film, howManyLeft: "0"), vip = Film(gift, FilmButton.Price.Vip, howManyLeft: "0"), later = Film(wait, FilmButton.Price.Wait);
        Window.Translate(freeText, "free", "FREE");
        Window.Translate(watch.Get<FilmButton>()!.text, "film_watch", "WATCH");
        Window.Translate(vip.Get<FilmButton>()!.text, "film_take", "TAKE");
        take.Add(breath);
        var states = new ShopButtonStateController
        {
            states = new Dictionary<State, SceneObject> { [State.Free] = take, [State.Video] = watch, [State.VIP] = vip, [State.Disabled] = later },
            timeText = later.Get<FilmButton>()!.text, videoCountText = [watch.Get<FilmButton>()!.left, vip.Get<FilmButton>()!.left],
        };
        var tile = Compose(MoneyType.HardCurrency, 0, counters, TileKind.Gold, out var flight, slot, states, take, watch, vip, later);
        breath.target = tile.transform;
        free.onClick += states.WatchFree;
        film.onClick += states.UseRewardTrackOffer;
        film.onClick += states.WatchVideoAD;
        gift.onClick += states.UseRewardTrackOffer;
        gift.onClick += states.WatchVideoAD;
        states.OnWatch += () => slot.BuyGems(0);
        slot.OnSuccesfullPurchase += flight.Play;
        return tile;
    }

    static SceneObject Compose(MoneyType type, int tier, UIMoneys counters, TileKind kind, out PlayMoneysFlyFX flight, params ReadOnlySpan<EngineObject> parts)
    {
        var amount = new Label { size = 46, minSize = 30, colour = Palette.Plum };
        var picture = Shapes.Picture("Picture", Sprite.Icon($"pack_{(type == MoneyType.HardCurrency ? "gems" : "coins")}_{tier + 1}"), Anchor.Top, 160, new Vector2(0, -123));
        flight = new PlayMoneysFlyFX { moneyType = type, originalTransform = (RectTransform)picture.transform, uimoneys = counters };
        return Tile.Compose("Pack", Anchor.TopLeft.By(0.5f, 0.5f), default, default, kind,
            [flight, new PurchaseCurrencyView { currencyType = type, tierID = tier, purchaseConfig = Prices.Packs, purchaseCountText = amount },
            Shapes.Disc("Glow", Anchor.Top, new Vector2(0, -126), 78, Palette.White(0.55f)), picture,
            Ui.Object("Amount", Anchor.FillTop, new Vector2(-24, 46), new Vector2(0, -11), amount), .. parts]);
    }

    static SceneObject Button(string name, ButtonKind kind, Button button, params ReadOnlySpan<Graphic> signs) => RoundButton.Compose(name, Anchor.FillBottom, place, PackTile.button, kind, button, TextSize, signs);

    static SceneObject Film(Button button, FilmButton.Price price, string howManyLeft = "")
    {
        var film = FilmButton.Compose(price.ToString(), Anchor.FillBottom, place, PackTile.button, button);
        film.Get<FilmButton>()!.Show(price, "", howManyLeft);
        return film;
    }
}
