using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Gems;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface;

/// <summary>Composes the card of the current step of the story at the upper left. The gems that a step earns come out
/// of its badge.</summary>
public static class QuestPanel
{
    public const int TextSize = 41;
    public const int SmallestText = 28;

    const int Needs = 4;

    static readonly Vector2 size = new(700, QuestCard.Height);
    static readonly Vector2 badge = new(80, -72);

    /// <param name="isFirst">Returns true if the E key leads to this card and not to another button.</param>
    public static SceneObject Compose(Func<bool> isFirst)
    {
        Image goal = new() { keepsAspect = true };
        Image check = new() { sprite = Sprite.Pictogram("check"), colour = Palette.GreenLip };
        Image done = new();
        var title = new Label();
        var count = new Label();
        var button = new Button { rim = QuestCard.Lip };
        var hand = new CanvasGroup { alpha = 0, blocksTouches = false };
        var card = QuestCard.Compose("Card", Anchor.Fill, default, default, goal, title, done, count);
        var bar = done.Rect.Parent!.sceneObject;
        var wait = new Label { size = 30, outline = Palette.Shadow };
        bar.Add(Ui.Object("Wait", Anchor.Fill, default, default, wait));
        ScreenPlace.Corner filling = new(Anchor.Fill, 0, 0);
        var glass = Glass(badge + new Vector2(46, -50), 46);
        var body = Ui.Object("Body", Anchor.Fill, default, default, HeldAtTheEdge(filling, filling), button,
            new ClickSound { isQuestion = true }, card,
            Ui.Object("Check", Anchor.TopLeft.By(0.5f, 0.5f), new Vector2(70), badge + new Vector2(46, 42), check),
            glass);
        // The sounds aren't part of the card, so they play to their end when the card goes away.
        AudioSource appearing = Voice("ui_open");
        AudioSource cheering = Voice("jingle_quest");
        var info = new UIQuestInfo
        {
            image = goal, smhButton = button, questInfoImage = glass, infoText = title, progressText = count,
            waitText = wait, bar = bar, slider = done, smoothSlider = Coming(bar),
            tutorialCanvas = hand, AppearSound = appearing, GreenMarkSound = cheering,
            completeQuestAnimation = new() { parent = (RectTransform)body.transform, badge = (RectTransform)goal.Rect.Parent!, completeImage = check },
        };
        var needs = Row(info);
        var seen = new CanvasGroup();
        var row = needs.GetInChildren<CanvasGroup>(includeInactive: true)!.sceneObject;
        needs.Add(seen);
        body.Add(needs, NeededTool(info), new BelowTheTitle(title, bar, row, seen));
        var pointing =
            Ui.Object("Hand", Anchor.TopLeft.By(0.38f, 0.95f), new Vector2(120), badge + new Vector2(-18, 0), hand,
            new Image { sprite = Sprite.Pictogram("hand") });
        pointing.SetActive(false);
        body.Add(KeyCap.Compose("E", badge + new Vector2(46, -50), () => button.interactable && isFirst()));
        var panel = Ui.Object("Quest", Anchor.TopLeft, size, default, info,
            HeldAtTheEdge(InItsCorner(size / 2).portrait, InItsCorner(size / 2 * Vector2.UnitY).wide), body, pointing);
        panel.SetActive(false);
        return GameInterface.Screen("Quests", panel, Gem(goal.Rect), new SceneObject("Sounds") { appearing, cheering });
    }

    /// <summary>Composes a pale layer of the bar that shows how far it will be in a moment.</summary>
    static Image Coming(SceneObject bar)
    {
        var coming = new Image { sprite = Sprite.Disc, fill = FillMethod.FromLeft, colour = Palette.PaleGold };
        var layer = Ui.Object("Coming", Anchor.Fill, new Vector2(-10), default, coming);
        bar.Add(layer);
        layer.transform.SiblingIndex = 1;
        return coming;
    }

    /// <summary>Composes the row of things that are still to be found. It takes the place of the progress
    /// bar.</summary>
    static SceneObject Row(UIQuestInfo info)
    {
        var group = new CanvasGroup();
        var slots = new UiQuestPanel_CounterPanel_Slot[Needs];
        var row = Ui.Object("Needs", Anchor.TopLeft.By(0, 0.5f), new Vector2(500, 60), new Vector2(168, -100), group,
            new HorizontalLayout { spacing = 14, gather = new(0, 0.5f) });
        for (int i = 0; i < Needs; i++)
        {
            Image thing = new() { keepsAspect = true };
            Image done = new() { sprite = Sprite.Disc, colour = Palette.Cream };
            var amount = new Label { size = 34, colour = Palette.Plum, alignment = Alignment.Left };
            var glass = Glass(new Vector2(35, -41), 27);
            slots[i] = new UiQuestPanel_CounterPanel_Slot
            {
                label = amount, resourceIcon = thing, searchIcon = glass, counterCompleteMarker = done,
                bounceOnComplete = true,
            };
            row.Add(Ui.Object("Need", Anchor.Left, new Vector2(112, 48), default, slots[i], Search(slots[i].Find, info),
                new ClickSound { isQuestion = true },
                Ui.Object("Thing", Anchor.Left.By(0.5f, 0.5f), new Vector2(50), new Vector2(22, 0), thing), glass,
                Ui.Object("Amount", Anchor.Fill, new Vector2(-52, 0), new Vector2(26, 0), amount),
                Ui.Object("Done", Anchor.Left.By(0.5f, 0.5f), new Vector2(40), new Vector2(66, 0), done,
                    Ui.Object("Check", Anchor.Fill, default, default,
                        new Image { sprite = Sprite.Pictogram("check"), colour = Palette.GreenLip }))));
        }
        row.SetActive(false);
        return Ui.Object("Requirements", Anchor.Fill, default, default,
            new UiQuestPanel_CounterPanel { questInfo = info, canvasGroup = group, slots = slots },
            row);
    }

    /// <summary>Composes the mark of a picture that shows the way when it is pressed: a magnifying glass.</summary>
    static SceneObject Glass(Vector2 at, float size) => Ui.Object("Glass", Anchor.TopLeft.By(0.5f, 0.5f),
        new Vector2(size), at,
        Shapes.Disc("Rim", Anchor.Centre, default, size / 2, Colour.White),
        Shapes.Disc("Face", Anchor.Centre, default, size * 0.43f, Palette.Plum),
        Shapes.Picture("Sign", Sprite.Pictogram("search"), Anchor.Centre, size * 0.62f));

    /// <summary>Composes the tool that the step needs, which is shown below the card.</summary>
    static SceneObject NeededTool(UIQuestInfo info)
    {
        var icon = new Image { keepsAspect = true };
        var level = new Label();
        var group = new CanvasGroup();
        var slot =
            new UIEquipRequirementSlot { questInfo = info, canvasGroup = group, icon = icon, lvlRequiredText = level };
        var pill =
            CounterPill.Compose("Tool", Anchor.BottomRight, new Vector2(-36, 1 - CounterPill.Height), 200, icon, level);
        pill.Add(group, Search(slot.Find, info), new ClickSound { isQuestion = true });
        pill.SetActive(false);
        return Ui.Object("Needed Tool", Anchor.Fill, default, default, slot, pill);
    }

    /// <summary>Returns a button that shows the player where to get a thing, or what the step is about if
    /// <paramref name="find"/> finds no such place.</summary>
    static Button Search(Func<bool> find, UIQuestInfo info)
    {
        var search = new Button();
        search.onClick += () =>
        {
            info.HideHand();
            if (!find())
                info.ShowQuestTutorial();
        };
        return search;
    }

    static SceneObject Gem(RectTransform picture)
    {
        var gem = new Image { sprite = Sprite.Icon("i_gem"), keepsAspect = true };
        var icon = Ui.Object("Gem", Anchor.Centre, new Vector2(96), default, gem);
        icon.SetActive(false);
        return Ui.Object("Gems", Anchor.TopLeft, default, default, InItsCorner(new Vector2(badge.X, -badge.Y)),
            new UIGemsGiveAnimation
            {
                originalIcon = picture, gemIcon = gem, gemAppearSound = AudioClips.Find("jingle_gem")
            },
            icon);
    }

    static AudioSource Voice(string name) => new() { variations = AudioClips.FindAll(name), group = AudioGroup.Ui };

    /// <summary>Places something at this distance from the card's upper left corner. On upright screens the card is in
    /// the middle, below the counters.</summary>
    static ScreenPlace InItsCorner(Vector2 at) => new()
    {
        portrait = new(Anchor.Top.By(0.5f, 0.5f), at.X - size.X / 2, -176 - at.Y),
        wide = new(Anchor.TopLeft.By(0.5f, 0.5f), 32 + at.X, -30 - at.Y),
    };

    /// <summary>Holds the card by its left edge on wide screens. The screen's edge is so close there that a card which
    /// jumps would be cut off if it grew from its middle.</summary>
    static ScreenPlace HeldAtTheEdge(ScreenPlace.Corner portrait, ScreenPlace.Corner wide) =>
        new() { portrait = portrait, wide = wide with { Anchor = wide.Anchor.By(0, 0.5f) } };

    /// <summary>Shows either the progress bar or the needed things below the title. Without either, the title stands in
    /// the middle.</summary>
    sealed class BelowTheTitle(Label title, SceneObject bar, SceneObject needs, CanvasGroup seen) : Component
    {
        const float Middle = -70;

        readonly float top = title.Rect.anchoredPosition.Y;

        protected override void Update()
        {
            seen.alpha = bar.ActiveSelf ? 0 : 1;
            seen.blocksTouches = !bar.ActiveSelf;
            title.Rect.anchoredPosition =
                title.Rect.anchoredPosition with { Y = bar.ActiveSelf || needs.ActiveSelf ? top : Middle };
        }
    }
}
