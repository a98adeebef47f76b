using Dunefall.Content.Interface.Help;
using Dunefall.Content.Interface.Screens;
using Dunefall.Content.Recipes;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Content.Interface.CraftTable;

/// <summary>Composes one place of the queue: the product's picture and below it the time left, a note that it has to
/// wait, or the button to collect it.</summary>
static class QueuePlace
{
    public const float NarrowWidth = 224;
    public const float Height = 256;

    const float Margin = 16;
    const float PictureHeight = 124;

    static readonly Vector2 picture = new(0, -72);

    public static UICraftTableRecipeSlot Compose()
    {
        var icon = new Image();
        var amount = new Label();
        var bar = new Image();
        var left = new Label();
        var product = new CanvasGroup();
        var group = new CanvasGroup();
        var collect = new Button();
        var skip = new Button();
        var breathing = new Breathing();
        var gain = Gain();
        var collectButton = Window.WideButton("Collect", Anchor.FillBottom, new Vector2(0, 22),
            new Vector2(-2 * Margin, 80),
            ButtonKind.OwnThings,
            collect,
            "craft_table_collect",
            "COLLECT",
            40);
        var freeSkip = Skip(skip);
        var timer = new ProcessTimer { slider = bar, text = left, upgradeRecipeTimerConfig = Craft.Queue };
        UICraftTableRecipeSlot place = null!;
        var paidSkip = HelpButtons.Skip(68, 0, 38, timer, () => place.Product);
        var target = Ui.Object("Target", Anchor.Bottom, default, new Vector2(0, 36));
        var count = Marks.Count(amount, Anchor.Top, picture + new Vector2(56, -44));
        SceneObject running = Tile.Compose("Running", Anchor.Fill, default, default, TileKind.Plain,
            Below(Bar(bar, left), freeSkip, paidSkip));
        SceneObject waiting = Tile.Compose("Waiting", Anchor.Fill, default, default, TileKind.Locked, Below(Next()));
        SceneObject ready = Tile.Compose("Ready", Anchor.Fill, default, default, TileKind.Gold, breathing,
            Shapes.Disc("Glow", Anchor.Top, picture, 66, Palette.White(0.6f)),
            collectButton);
        SceneObject taken = Ui.Object("Taken", Anchor.Fill, default, default, running, waiting, ready,
            Ui.Object("Product", Anchor.Fill, default, default, product,
                Ui.Object("Picture", Anchor.Top.By(0.5f, 0.5f), new Vector2(116), picture, icon),
                count));
        SceneObject free = Tray.FreePlace("Free",
            Ui.Object("Hammer", Anchor.Centre, new Vector2(110), new Vector2(0, 6),
                new Image { sprite = Sprite.Icon("hammer"), colour = Palette.White(0.35f) }));
        breathing.target = taken.transform;

        var slot = new UIResourceSlot { icon = icon, countText = amount, countLabel = count, sign = "×" };
        place = new UICraftTableRecipeSlot
        {
            ProcessTimer = timer, selectState = taken, notSelectState = free,
            running = running, waiting = waiting, ready = ready,
            product = product, ResourceSlot = slot,
            getButton = collectButton.Get<ButtonPaint>()!, freeSkipButton = freeSkip,
            countIconPopup = gain, canvasGroup = group, TargetTutorial = target.transform,
        };
        collect.onClick += place.OnGetClick;
        skip.onClick += timer.Skip;
        _ = Ui.Object("Place", Anchor.Top, default, default, place, timer, slot, group, free, taken, target);
        return place;
    }

    /// <summary>Composes the area below the picture.</summary>
    static SceneObject Below(params System.ReadOnlySpan<SceneObject> parts)
    {
        var area = Ui.Object("Below", Anchor.Fill, new Vector2(-2 * Margin, -PictureHeight),
            new Vector2(0, -PictureHeight / 2),
            new VerticalLayout { spacing = 8, gather = new Vector2(0.5f) });
        foreach (var part in parts)
            area.Add(part);
        return area;
    }

    static SceneObject Bar(Image bar, Label left)
    {
        left.size = 32;
        left.minSize = 24;
        left.outline = Palette.Shadow;
        return Ui.Object("Time", Anchor.FillTop, new Vector2(0, 40), default,
            ProgressBar.Compose("Bar", Anchor.Fill, default, default, bar, Palette.Gold, Palette.GoldLip),
            Ui.Object("Left", Anchor.Fill, new Vector2(-20, 0), new Vector2(0, -1), left));
    }

    static SceneObject Skip(Button skip)
    {
        var text = new Label();
        var face = RoundButton.Compose("Free Skip", Anchor.FillTop, default, new Vector2(0, 68), ButtonKind.Confirm,
            skip,
            38,
            new Image { sprite = Sprite.Pictogram("skip") },
            text);
        Window.Translate(text, "free", "FREE");
        return face;
    }

    static SceneObject Next()
    {
        var text = new Label();
        var colour = Palette.Plum.WithAlpha(0.66f);
        var row = Ui.Object("Next", Anchor.FillTop, new Vector2(0, 40), default,
            CentredRow.Compose(34, new Image { sprite = Sprite.Pictogram("clock"), colour = colour }, text));
        text.colour = colour;
        Window.Translate(text, "craft_table_next", "NEXT");
        return row;
    }

    /// <summary>Composes an amount such as "+5", which rises when the product is collected.</summary>
    static CountIconPopup Gain()
    {
        var popup = new CountIconPopup
        {
            image = new Image(), text = new Label { size = 56, outline = Palette.Shadow }, text2 = new Label()
        };
        var gain = Ui.Object("Gain", Anchor.Centre, new Vector2(200, 90), default, popup,
            Ui.Object("Icon", Anchor.Left.By(0.5f, 0.5f), new Vector2(90), new Vector2(40, 0), popup.image),
            Ui.Object("Amount", Anchor.Fill, new Vector2(-80, 0), new Vector2(40, 0), popup.text, popup.text2));
        gain.SetActive(false);
        return popup;
    }
}
