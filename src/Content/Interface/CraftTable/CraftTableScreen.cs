using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.CraftTable;

/// <summary>Composes the craft table: recipes in a list under their tabs, and the queue beside them. On upright screens
/// the queue is below, near the thumb.</summary>
static class CraftTableScreen
{
    const float Margin = 36;
    const float NarrowMargin = 24;
    const float ListWidth = 1080;
    const float NarrowWidth = 740;
    const float QueueWidth = 316;
    const float QueueHeight = 352;
    const float FadingEdge = 22;

    public static SceneObject Compose()
    {
        var close = new Button();
        var keys = new KeyFocus { Enabled = false, frame = KeyFrame.Template };
        var veil = new CanvasGroup { alpha = 0 };
        var count = new Label { size = 36, minSize = 24, colour = Palette.Plum };
        UICraftTableRecipeSlot[] places = [QueuePlace.Compose(), QueuePlace.Compose(), QueuePlace.Compose()];
        var tabs = CategoryTab.All;
        var notice = CraftNotice.Compose();
        var list = List(out var scroll);
        var card = Window.Card(default, Window.Title("craft_table_title", "CRAFT TABLE", 540),
            Queue(count, places),
            list,
            Tabs(tabs),
            Window.CloseButtonOfWideCard(close),
            Lesson());
        card.Add(new CardSize { wide = new Vector2(1504, 1030), portrait = new Vector2(788, 1600) });
        var panel = Ui.Object("Panel", Anchor.Centre, default, new Vector2(0, -20), card);
        panel.transform.LocalScale = default;
        var screen = new UICraftTable
        {
            slots = Array.ConvertAll(Craft.All, static craft => craft.NewSlot()),
            slotTemplate = RecipeCard.Template, scrollRect = scroll,
            recipeSlots = [.. places], upgradeTimerConfig = Craft.Queue,
            maxCraftText = count, uiPopupUnlockRecipe = notice,
            toggles = tabs, mainPanel = (RectTransform)panel.transform,
            blackout = veil, closeButton = close, keys = keys,
        };
        foreach (var tab in tabs)
            tab.Get<Button>()!.onClick += () => screen.OnClickToggle(tab);
        close.onClick += screen.Hide;
        keys.onBack += screen.Hide;
        return GameInterface.Screen("Craft Table",
            new Canvas(), new CanvasGroup { interactable = false, blocksTouches = false }, screen, keys,
            new CraftTableSave { upgradeTimerConfig = Craft.Queue },
            GameInterface.Screen("Veil", veil, new Veil(keys),
                new Image { colour = Palette.Shadow.WithAlpha(0.55f), isTouchTarget = true }),
            panel, notice.sceneObject);
    }

    static SceneObject Tabs(UICraftTableToggle[] tabs)
    {
        var row = Ui.Object("Tabs", Anchor.TopLeft, new Vector2(720, 108), default,
            new HorizontalLayout { spacing = 14, gather = default },
            new ScreenPlace
            {
                wide = new(Anchor.TopLeft, Margin, -76), portrait = new(Anchor.TopLeft, NarrowMargin, -72)
            });
        foreach (var tab in tabs)
            row.Add(tab.sceneObject);
        return row;
    }

    static SceneObject List(out ScrollView scroll)
    {
        var rows = Ui.Object("Rows", Anchor.FillTop, new Vector2(-36, 0), default,
            new VerticalLayout { spacing = 16, fitsHeight = true, padding = new Padding(0, 0, Top: 36, Bottom: 24) });
        scroll = new ScrollView { content = (RectTransform)rows.transform };
        var below = Anchor.FillLeft.By(0, 1);
        return Tray.Compose("List", below, default, default,
            new ScreenPlace
            {
                wide = new(below, Margin, -184, new Vector2(ListWidth, -220)),
                portrait = new(below, NarrowMargin, -180, new Vector2(NarrowWidth, -578)),
            },
            Ui.Object("Mask", Anchor.Fill, new Vector2(0, -14), default, scroll,
                new Mask { softness = FadingEdge }, rows));
    }

    static SceneObject Queue(Label count, UICraftTableRecipeSlot[] places)
    {
        var row = Ui.Object("Places", Anchor.Fill, new Vector2(-36, -96), new Vector2(0, -30),
            new GridLayout
            {
                cellSize = new Vector2(QueuePlace.NarrowWidth, QueuePlace.Height),
                spacing = new Vector2(13, 22), gather = new Vector2(0.5f, 1), fillsRows = true,
            });
        var gains = Ui.Object("Gains", Anchor.Fill);
        foreach (var place in places)
        {
            row.Add(place.sceneObject);
            gains.Add(place.countIconPopup.sceneObject);
        }
        return Tray.Compose("Queue", Anchor.TopRight, default, default,
            new ScreenPlace
            {
                wide = new(new Anchor(Vector2.UnitX, Vector2.One, Vector2.One), -Margin, -76, new Vector2(QueueWidth, -112)),
                portrait = new(Anchor.Bottom, 0, NarrowMargin, new Vector2(NarrowWidth, QueueHeight)),
            },
            Ui.Object("Count", Anchor.FillTop, new Vector2(-40, 36), new Vector2(0, -22), count), row, gains);
    }

    /// <summary>Composes a hand that points at the first thing to craft.</summary>
    static SceneObject Lesson()
    {
        var hand = Lessons.Hand(default);
        hand.Add(new Breathing { size = 1.15f, seconds = 1 });
        var tutorial = new UICraftTableTutorial { content = hand, firstRecipe = Craft.Plank.recipe };
        return Ui.Object("Lesson", Anchor.Centre, default, default, tutorial,
            new UICraftTableTutorialSave { tutorial = tutorial }, hand);
    }
}
