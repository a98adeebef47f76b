using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Panels;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Spare.Interface.Upgrades;
using Dunefall.Game.Spare.Interface.Widgets;

namespace Dunefall.Content.Playground;

/// <summary>A card with a row for each skill that the hero can train: what the next level brings, and two ways to get
/// it.</summary>
static class TrainingList
{
    const float WidthPixels = 800;
    const float RowPixels = 168;
    const float GapPixels = 16;
    const float TopPixels = 84;
    const float BottomPixels = 46;

    public static UIUpgrades Compose(params (Upgrade skill, string picture)[] skills)
    {
        var rows = Ui.Object("Rows", Anchor.Top, new Vector2(WidthPixels, 0), new Vector2(0, -TopPixels),
            new VerticalLayout { fitsHeight = true, spacing = GapPixels, gather = new Vector2(0.5f, 1) });
        var card = Window.Card(new Vector2(WidthPixels, 0), Window.Title(new Label { text = "TRAINING" }), rows);
        card.Add(new SyncRectHeight
        {
            originalRect = (RectTransform)card.transform,
            targetRect = (RectTransform)rows.transform, offset = TopPixels + BottomPixels
        });
        var list = new UIUpgrades { upgrades = [], mainPanel = (RectTransform)card.transform };
        foreach (var (skill, picture) in skills)
            list.upgrades.Add(new(skill, Row(rows, skill.name, picture)));
        var screen = Ui.Object("List", Anchor.Centre, default, default, list,
            new ScreenPlace { wide = new(Anchor.Left, 440, 0), portrait = new(Anchor.Bottom, 0, 330) }, card);
        screen.SetActive(false);
        return list;
    }

    static UIUpgradeSlot Row(SceneObject rows, string name, string picture)
    {
        var skill = Text(42);
        var level = Text(34);
        var effect = Text(32);
        var most = Text(44);
        var closed = Text(34);
        var pay = PayButton.Compose("");
        var watch = new Button();
        var coin = new Image { sprite = Sprite.Icon("i_cap") };
        var film =
            FilmButton.Compose("Film", Anchor.Right, new Vector2(-24, -24), new Vector2(190, PayButton.Size.Y), watch);
        film.Get<FilmButton>()!.Show(FilmButton.Counter_State.Video, "WATCH");
        ((RectTransform)pay.transform).anchoredPosition = new Vector2(0, PayButton.Size.Y / 2);
        SceneObject price = Ui.Object("Price", Anchor.Right, PayButton.Size, new Vector2(-240, -24), pay,
            Ui.Object("Coin", Anchor.Left.By(1, 0.5f), new Vector2(60), new Vector2(-6, 0), coin));
        SceneObject max = Part("Most", Shapes.Text(most, Anchor.Centre, 240));
        SceneObject locked = Part("Locked", Shapes.Text(closed, Anchor.Centre, 400));
        SceneObject levels = Ui.Object("Level", Anchor.BottomLeft, new Vector2(110, 40), new Vector2(22, 10),
            Shapes.Text(level, Anchor.Centre, 110));
        most.text = "MASTER";
        max.SetActive(false);
        locked.SetActive(false);
        var access = pay.Get<ButtonAccessController>()!;
        var attention = pay.Get<PerfectButtonAnimation>()!;
        var slot = new UIUpgradeSlot
        {
            canvasGroup = new CanvasGroup(), normalButton = attention,
            adButton = new PerfectButtonAnimation { button = watch, playOnAwake = false },
            adButtonAccessController = access,
            normalGroup = (RectTransform)price.transform,
            adGroup = (RectTransform)film.transform, maxPanel = (RectTransform)max.transform,
            levelPanel = (RectTransform)levels.transform,
            lockedPanel = (RectTransform)locked.transform, unlockedPanel = (RectTransform)price.transform,
            upgradePrice = pay.GetInChildren<Label>(includeInactive: true)!,
            levelText = level, lockedText = closed, description = effect, moneyIcon = coin,
        };
        film.Add(slot.adButton);
        rows.Add(Tile.Compose(name, Anchor.Top, new Vector2(WidthPixels - 60, RowPixels), default, TileKind.Sand, slot,
            slot.canvasGroup,
            Shapes.Picture("Picture", Sprite.Icon(picture), Anchor.Left, 110, new Vector2(76, 20)), levels,
            Ui.Object("Skill", Anchor.TopLeft, new Vector2(220, 44), new Vector2(146, -16), skill),
            Ui.Object("Effect", Anchor.TopRight, new Vector2(340, 44), new Vector2(-26, -16), effect),
            film,
            price,
            max,
            locked));
        skill.text = name;
        skill.alignment = Alignment.Left;
        effect.alignment = Alignment.Right;
        slot.upgradePrice.size = 44;
        return slot;
    }

    static Label Text(float size) => new() { size = size, minSize = 18, colour = Palette.Plum };

    static SceneObject Part(string name, SceneObject text) => Ui.Object(name, Anchor.Fill, default, default, text);
}
