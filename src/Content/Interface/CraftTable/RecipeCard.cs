using Dunefall.Content.Interface.Help;
using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Inventory.Hud;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Content.Interface.CraftTable;

/// <summary>Composes a row of the recipe list: the product, what it takes and the button to make it, or what unlocks
/// the recipe.</summary>
static class RecipeCard
{
    const float Height = 166;
    const float ThingsLeft = 180;
    const float ThingsTop = -78;

    static readonly Vector2 badge = new(92, -79);

    public static readonly Template Template = new("Recipe", () =>
    {
        var name = new Label();
        var time = new Label();
        var amount = new Label();
        var condition = new Label();
        var news = new Label();
        var picture = new Image();
        var key = new Image();
        var group = new CanvasGroup();
        var craft = new Button();
        name.size = 44;
        name.minSize = 28;
        name.alignment = Alignment.Left;
        name.colour = Palette.Plum;

        var button = CraftButton(craft);
        var getButton = HelpButtons.Get(default, default, new Vector2(0, 104), 46, out var getResources);
        getButton.Add(ButtonPlace());
        var target = Ui.Object("Target", Anchor.Centre);
        button.Add(target);
        UIResourceSlot[] things = [Thing(0), Thing(1)];
        var open = Ui.Object("Open", Anchor.Fill, default, default, button, getButton, Time(time),
            things[0].sceneObject, things[1].sceneObject);
        var locked = Locked(condition, key);
        var product = QuestCard.Badge(picture, badge);
        var count = Marks.Count(amount, Anchor.BottomRight, new Vector2(-14, 12));
        product.Add(count);
        var mark = Marks.New(news);
        Window.Translate(news, "craft_table_new", "NEW");

        var card = new UICraftTableSlot
        {
            openState = open, lockState = locked, newMarker = mark,
            canvasGroup = group, TargetTutorial = target.transform,
            productName = name,
            craftSlot = new UIResourceSlot { icon = picture, countText = amount, countLabel = count, sign = "×" },
            time = time, recipeSlots = things, button = button.Get<ButtonPaint>()!, getResources = getResources,
            conditionText = condition, conditionIcon = key,
            planIcon = Sprite.Icon("i_plan"), comingIcon = Sprite.Icon("i_quest"),
        };
        craft.onClick += card.OnCraftClick;
        product.Add(card.craftSlot);
        return Tile.Compose("", Anchor.FillTop, new Vector2(0, Height), default, TileKind.Plain, card, group, open,
            product, locked,
            Ui.Object("Name", Anchor.TopLeft.By(0, 0.5f), default, default, name,
                new ScreenPlace { wide = NamePlace(480), portrait = NamePlace(230) }),
            mark);
    });

    static ScreenPlace.Corner NamePlace(float width) =>
        new(Anchor.TopLeft.By(0, 0.5f), ThingsLeft + 4, -44, new Vector2(width, 46));

    static SceneObject CraftButton(Button craft)
    {
        var button = Window.WideButton("Craft", default, default, new Vector2(0, 104), ButtonKind.Confirm, craft,
            "craft_table_craft", "CRAFT", 42);
        button.Add(ButtonPlace());
        return button;
    }

    static ScreenPlace ButtonPlace() =>
        new()
        {
            wide = new(Anchor.Right, -26, 4, new Vector2(230, 104)),
            portrait = new(Anchor.Right, -26, 4, new Vector2(190, 104))
        };

    /// <summary>Composes the time that a craft takes, beside a clock if there is room for one.</summary>
    static SceneObject Time(Label time)
    {
        var colour = Palette.Plum.WithAlpha(0.66f);
        time.size = 34;
        time.fitsWidth = true;
        time.colour = colour;
        var clock = new ScreenPlace.Corner(Anchor.Centre, 0, 0, new Vector2(36));
        return Ui.Object("Time", Anchor.TopRight, new Vector2(160, 36), default,
            new HorizontalLayout { spacing = 8, gather = new Vector2(1, 0.5f) },
            new ScreenPlace { wide = new(Anchor.TopRight, -296, -27), portrait = new(Anchor.TopRight, -236, -27) },
            Ui.Object("Clock", Anchor.Centre, default, default,
                new Image { sprite = Sprite.Pictogram("clock"), colour = colour },
                new ScreenPlace { wide = clock, portrait = clock with { Size = Vector2.Zero } }),
            Ui.Object("Text", Anchor.Centre, new Vector2(0, 34), default, time));
    }

    /// <summary>Composes one of the things that a craft takes. If there is too little of it, a press shows where to get
    /// more.</summary>
    static UIResourceSlot Thing(int number)
    {
        var picture = new Image();
        var amount = new Label();
        var search = new Button();
        var well = NeedWell.Compose("Thing", Anchor.TopLeft, default, default, picture, amount, search);
        well.Add(new ScreenPlace
        {
            wide = new(Anchor.TopLeft, ThingsLeft + 214 * number, ThingsTop, new Vector2(202, NeedWell.Height)),
            portrait = new(Anchor.TopLeft, ThingsLeft + 153 * number, ThingsTop, new Vector2(146, NeedWell.Height)),
        });
        var slot = new UIResourceSlot { icon = picture, countText = amount, whenLacking = search.sceneObject };
        var finder = new UIResourceSlotSMH { slot = slot };
        search.onClick += finder.Find;
        search.sceneObject.Add(new ButtonClickAnimation());
        well.Add(slot);
        well.Add(finder);
        return slot;
    }

    /// <summary>Composes the cover of a locked recipe: a pale veil, a lock on the picture and what unlocks
    /// it.</summary>
    static SceneObject Locked(Label condition, Image key)
    {
        condition.size = 34;
        condition.minSize = 22;
        condition.alignment = Alignment.Left;
        condition.colour = Palette.Plum;
        var place = new ScreenPlace.Corner(Anchor.TopLeft, ThingsLeft, ThingsTop, new Vector2(620, NeedWell.Height));
        return Ui.Object("Locked", Anchor.Fill, default, default,
            Shapes.Fill("Veil", Tile.LockedFace.WithAlpha(0.6f), Tile.Radius),
            Marks.Lock(Anchor.TopLeft, badge + new Vector2(46, -46)),
            Ui.Object("Need", Anchor.TopLeft, default, default, new ScreenPlace
            {
                wide = place, portrait = place with { Size = new Vector2(500, NeedWell.Height) },
            },
                Shapes.Fill("Field", Palette.Plum.WithAlpha(0.09f), 24),
                Ui.Object("Key", Anchor.Left.By(0.5f, 0.5f), new Vector2(64), new Vector2(40, 2), key),
                Ui.Object("Text", Anchor.Fill, new Vector2(-98, 0), new Vector2(34, -1), condition)));
    }
}
