using System.Linq;
using Dunefall.Content.Interface;
using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Spare.Interface.Buttons;
using Dunefall.Game.Spare.Interface.Tutorials;
using Dunefall.Game.Spare.Interface.Widgets;

namespace Dunefall.Content.Playground;

/// <summary>The wardrobe's card. The player swipes through its pages and chooses what the stage shows.</summary>
sealed class WardrobeScreen
{
    const float SlotPixels = 168;
    const float SlotStepPixels = 184;
    const float PagePixels = 4 * SlotStepPixels;
    const float EdgePixels = 28;

    static readonly Vector2 card = new(PagePixels + 2 * EdgePixels, 400);

    readonly Action<Skin> onChosen;
    readonly SwipeTutor swipe;
    readonly UIScrollSwipe pages;
    readonly LayoutElement here = new();
    readonly FocusFadeTutor dusk = new();
    readonly FilmButton price;

    readonly Dictionary<Skin, UISelectableItem> slots = [];
    readonly Skin[][] skins;

    public readonly SceneObject Canvas;

    public WardrobeScreen(Skin[][] skins, Action<Skin> onChosen, Action onSurprise)
    {
        this.skins = skins;
        this.onChosen = onChosen;
        var content = Ui.Object("Pages", Anchor.Left, new Vector2(skins.Length * PagePixels, SlotPixels));
        var row = new HorizontalLayout { spacing = 16, gather = new Vector2(0.5f) };
        SceneObject dots = Ui.Object("Dots", Anchor.Bottom, new Vector2(300, 30), new Vector2(0, 34), row,
            Ui.Object("Here", Anchor.Centre, new Vector2(26), default, here));
        SceneObject mark = Shapes.Disc("Mark", Anchor.Centre, default, 13, Palette.Coral);
        mark.Add(new LayoutElement { ignoreLayout = true });
        dots.Add(mark,
            new LayoutElementSmoothFollow
            {
                layout = row, layoutElement = here, smoothTarget = (RectTransform)mark.transform
            });
        pages = new UIScrollSwipe
        {
            pagesRect = (RectTransform)content.transform,
            pages = [.. skins.Select((_, page) => new UIScrollSwipe.ScrollPage(-page * PagePixels, Dot(dots)))],
        };
        foreach (var (_, dot) in pages.pages)
            dot!.onValueChanged += isOn => TurnPage(dot, isOn);
        for (int page = 0; page < skins.Length; page++)
            for (int i = 0; i < skins[page].Length; i++)
                content.Add(
                    Slot(skins[page][i], page * PagePixels + i * SlotStepPixels + (SlotStepPixels - SlotPixels) / 2));
        var press = new Button();
        var offer = new UiRewardAdButton();
        press.onClick += offer.OnClick;
        offer.onClick += onSurprise;
        var surprise = FilmButton.Compose("Surprise", Anchor.TopRight.By(0.5f, 0.5f), new Vector2(-58, 0),
            new Vector2(196, 96), press,
            new Image { sprite = Sprite.Pictogram("star") });
        surprise.Add(offer);
        price = surprise.Get<FilmButton>()!;
        var shade = Ui.Object("Dusk", Anchor.Fill, default, default, new CanvasGroup { blocksTouches = false }, dusk,
            new Image { colour = Palette.Shadow.WithAlpha(0.5f) });
        shade.SetActive(false);
        Canvas = Ui.OnScreen("Wardrobe", shade, Ui.Object("Card", Anchor.Bottom, card, new Vector2(0, 30),
            Window.Card(card, Window.Title(new Label { text = "WARDROBE" })),
            Ui.Object("View", Anchor.Centre, new Vector2(PagePixels, SlotPixels + 30), new Vector2(0, -6), pages,
                new Mask(),
                new Image { colour = Palette.White(0), isTouchTarget = true }, content),
            dots,
            surprise,
            Lesson(out swipe)));
        Canvas.SetActive(false);
    }

    public void Open()
    {
        Canvas.SetActive(true);
        ShowPrice();
        swipe.SwipeOneDirection(right: false, "Swipe");
    }

    public void Close() => Canvas.SetActive(false);

    public void Choose(Skin skin)
    {
        foreach (var (other, slot) in slots)
            if (other == skin)
            {
                slot.lockedImage!.sceneObject.SetActive(false);
                slot.Select();
            }
            else
                slot.Unselect();
        if (dusk.IsShowed)
            dusk.Hide();
        ShowPrice();
        onChosen(skin);
    }

    /// <summary>A surprise costs a gem. A player without gems watches a film instead.</summary>
    void ShowPrice()
    {
        bool hasGem = User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency) > 0;
        price.Show(hasGem ? FilmButton.Counter_State.Gems : FilmButton.Counter_State.Video, hasGem ? "1" : "");
    }

    /// <summary>Opens the page of an entry that has been won and returns the slots of that page for a wheel of chance,
    /// with the winner last. Everything else on the screen is darkened.</summary>
    public List<UISelectableItem> WheelFor(Skin skin)
    {
        int page = Array.FindIndex(skins, one => one.Contains(skin));
        pages.SwipePage(page);
        dusk.Show(delay: 0);
        return [.. skins[page].Where(one => one != skin).Append(skin).Select(one => slots[one])];
    }

    /// <summary>Marks the dot of the page that is open. The lesson ends once the player has turned a page.</summary>
    void TurnPage(Toggle dot, bool isOn)
    {
        if (!isOn)
            return;
        foreach (var (_, other) in pages.pages)
        {
            other!.IsOn = other == dot;
            other.sceneObject.SetActive(other != dot);
        }
        // The placeholder fills the gap of the hidden dot. The mark comes before all dots, so their numbers begin at 1.
        here.transform.SiblingIndex = 1 + pages.pages.FindIndex(page => page.toggle == dot);
        if (dot != pages.pages[0].toggle && swipe.IsShowed)
            swipe.Hide();
    }

    SceneObject Slot(Skin skin, float x)
    {
        Image Fill(Sprite sprite) => new() { sprite = sprite };
        var face = Fill(Sprite.Rounded(Tile.Radius));
        var light = Fill(Sprite.Rounded(Tile.Radius));
        var gold = Fill(Sprite.Rounded(Tile.Radius));
        var icon = Fill(skin.GetIcon());
        var padlock = Fill(Sprite.Pictogram("lock"));
        var button = new Button();
        face.colour = Tray.Ground;
        light.colour = Palette.White(0);
        gold.colour = Palette.Gold;
        padlock.colour = Palette.Plum;
        SceneObject back = Ui.Object("Chosen", Anchor.Fill, new Vector2(12), default, gold);
        SceneObject locked = Ui.Object("Lock", Anchor.BottomRight, new Vector2(52), new Vector2(-6, 6), padlock);
        back.SetActive(false);
        locked.SetActive(!skin.IsUnlocked);
        var slot = new UISelectableItem
        {
            icon = icon, background = face, highlight = light, selectedBack = gold, lockedImage = padlock
        };
        button.onClick += () =>
        {
            if (skin.IsUnlocked)
                Choose(skin);
            else
                slot.HighlightSlot(sound: false);
        };
        slots.Add(skin, slot);
        return Ui.Object(skin.GetName(), Anchor.Left, new Vector2(SlotPixels), new Vector2(x, 0), slot, back,
            Ui.Object("Face", Anchor.Fill, default, default, face),
            Ui.Object("Light", Anchor.Fill, default, default, light),
            Ui.Object("Picture", Anchor.Centre, new Vector2(140), default, icon),
            locked,
            Ui.Object("Touch", Anchor.Fill, default, default, button,
                new Image { colour = Palette.White(0), isTouchTarget = true }));
    }

    static Toggle Dot(SceneObject dots)
    {
        var toggle = new Toggle { interactable = false };
        dots.Add(Ui.Object("Dot", Anchor.Centre, new Vector2(26), default, toggle,
            Shapes.Disc("Disc", Anchor.Centre, default, 9, Palette.CreamLip)));
        return toggle;
    }

    static SceneObject Lesson(out SwipeTutor tutor)
    {
        var hand = Lessons.Hand(default);
        var text = new Label { size = 44, outline = Palette.Shadow };
        var streak = new Image { sprite = Sprite.Disc, colour = Palette.White(0.5f) };
        var trail = new SwipeTrail { streak = streak, Enabled = false };
        tutor = new SwipeTutor
        {
            cursorSwipe = (RectTransform)hand.transform,
            cursorImage = hand.Get<Image>()!, tutorTextSwipe = text, swipeLine = trail
        };
        return Ui.Object("Lesson", Anchor.Centre, default, default, new CanvasGroup { blocksTouches = false }, tutor,
            Ui.Object("Swipe", Anchor.Centre, default, new Vector2(0, -20), new CanvasGroup(),
                Ui.Object("Trail", Anchor.Centre, default, new Vector2(0, 24), trail,
                    Ui.Object("Streak", Anchor.Centre, new Vector2(0, 26), default, streak)),
                hand),
            Shapes.Text(text, Anchor.Centre, 400, new Vector2(0, 250)));
    }
}
