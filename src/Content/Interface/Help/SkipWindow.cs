using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Upgrades.Skips;

namespace Dunefall.Content.Interface.Help;

/// <summary>Composes the window that offers two ways to wait less and shows how long the wait still takes.</summary>
static class SkipWindow
{
    const float Width = 760;
    const float OfferWidth = 334;

    public static SceneObject Compose()
    {
        var icon = new Image { keepsAspect = true };
        var count = new Label();
        var left = new Label();
        var less = Saved();
        var price = new Label();
        Image[] bars = [new(), new()];
        var close = new Button();
        var pay = new Button();
        var keys = new KeyFocus();
        var film = FilmButton.Compose("Film", Anchor.Bottom, new Vector2(0, 36), new Vector2(OfferWidth - 40, 104),
            new Button());
        var skip = new SkipButtonStateController
        {
            group = VideoCountGroupService.GroupType.SkipTime,
        };
        var effect = new SkipTimeTextDisplay { text = less };
        var gems = new GemsButtonController { type = GemsButtonController.Type.Skip, gemsCount = price };
        film.Add(skip);
        film.Add(effect);
        SceneObject part = Shapes.Text(less, Anchor.Top, OfferWidth - 36, new Vector2(0, -50));
        SceneObject whole = Ready();
        var covers = new SkipTimeFullSwitch { less = part, ready = whole };
        film.Add(covers);
        keys.first = () => close;
        var toPay = RoundButton.Compose("Pay", Anchor.Bottom, new Vector2(0, 36), new Vector2(OfferWidth - 40, 104),
            ButtonKind.Confirm,
            pay,
            50,
            new Image { sprite = Sprite.Icon("i_gem") },
            price);
        gems.animation = RoundButton.AddAttention(toPay);
        var forGems = Offer("Gems", toPay, Ready(), gems);
        var badge = QuestCard.Badge(icon, new Vector2(Width / 2, -178));
        badge.transform.LocalScale = new Vector3(1.5f);
        var amount = Marks.Count(count, Anchor.Top, new Vector2(86, -250));
        var card = Window.Card(new Vector2(Width, 690), Window.Title("skip_title", "SKIP THE WAIT", 560),
            Ui.Object("Ways", Anchor.Bottom, new Vector2(Width - 72, 246), new Vector2(0, 40), new HorizontalLayout
            {
                spacing = 20, gather = new Vector2(0.5f),
            },
                Offer("Film", film, part, whole), forGems),
            badge, amount, Time(bars, left), Window.CloseButtonOfWideCard(close));
        var popup = new UISkipTimePopup
        {
            panel = (RectTransform)card.transform, icon = icon, resCountText = count,
            resCountPanel = amount, sliders = bars, timeText = left,
            skipTimeButton = skip, skipText = effect, fullSwitch = covers, gemsButton = gems, gemsOffer = forGems,
        };
        skip.OnWatch += popup.Skip;
        skip.OnWatchVIP += popup.SkipVIP;
        pay.onClick += gems.Consume;
        gems.OnConsume += _ => popup.FullSkip();
        close.onClick += popup.Hide;
        keys.onBack += popup.Hide;
        return Window.Compose("Skip", popup, card, keys);
    }

    static Label Saved() => new() { size = 44, minSize = 26, colour = Palette.Plum };

    static SceneObject Ready() =>
        Window.Text("skip_ready", "Ready now", Anchor.Top, new Vector2(0, -50), OfferWidth - 36, 44);

    /// <summary>Composes one of the two offers: its button and, above it, how much time it saves.</summary>
    static SceneObject Offer(string name, params System.ReadOnlySpan<EngineObject> content) =>
        Tray.Compose(name, Anchor.Centre, new Vector2(OfferWidth, 246), default, content);

    static SceneObject Time(Image[] bars, Label left)
    {
        left.outline = Palette.Shadow;
        return Ui.Object("Time", Anchor.Top, new Vector2(Width - 160, 60), new Vector2(0, -304),
            ProgressBar.Compose("Growing", Anchor.Fill, default, default, bars[(int)UISkipTimePopup.ProgressBarColor.Green]),
            ProgressBar.Compose("Making", Anchor.Fill, default, default, bars[(int)UISkipTimePopup.ProgressBarColor.Blue], Palette.Teal, Palette.TealLip),
            CentredRow.Compose(46, new Image { sprite = Sprite.Pictogram("clock") }, left));
    }
}
