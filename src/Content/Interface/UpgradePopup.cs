using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Interface;

/// <summary>Composes the popup for a better tool or a larger building: its picture beside a ribbon, and below that what
/// has improved.</summary>
public static class UpgradePopup
{
    const float RibbonWidth = 640;
    const float PictureSize = 190;
    const float LineHeight = 54;

    /// <summary>Distance from the upper edge of an upright screen to the ribbon's middle. The quest card, whose place
    /// this is, makes way.</summary>
    const float InPlaceOfCard = 226;

    /// <summary>Width of an old or a new value with the space around it.</summary>
    const float ValueWidth = 68;
    const float ArrowWidth = 36;

    public static SceneObject Compose()
    {
        var title = new Label { size = 50, minSize = 26, outline = Palette.Shadow };
        var picture = new Image();
        var lines = new GridLayout
        {
            cellSize = new(400, LineHeight), spacing = new(24, 0), padding = new(0, 0, Top: 10, Bottom: 0),
            gather = new(0.5f, 1),
        };
        var plate = Ui.Object("Plate", Anchor.Centre, default, default,
            Shapes.Shadow(30), Shapes.Fill("Field", Palette.Plum.WithAlpha(0.92f), 30),
            Ui.Object("Lines", Anchor.Fill, default, default, lines));
        ScreenPlace.Corner small = new(Anchor.Centre, 24 - RibbonWidth / 2, -4, new Vector2(128));
        var main = Ui.Object("Main", Anchor.Centre, new Vector2(RibbonWidth, 300), default,
            GoodNews.AboveTheHero(InPlaceOfCard),
            Ui.Object("Below", Anchor.Centre, default, new Vector2(0, -96), plate),
            Ribbon(title),
            Ui.Object("Picture", Anchor.Centre, default, default, picture, new ScreenPlace
            {
                wide = new(Anchor.Centre, 10 - RibbonWidth / 2, 0, new Vector2(PictureSize)),
                portrait = small, tablet = small,
            }));
        var popup = GameInterface.Screen("Upgrade Popup",
            new CanvasGroup { blocksTouches = false },
            new UP_Popup
            {
                levelText = title, icon = picture, mainPanel = (RectTransform)main.transform,
                downImage = (RectTransform)plate.transform, parentSlots = lines,
                lineSounds = AudioClips.FindAll("ui_step"),
            },
            main);
        popup.SetActive(false);
        return popup;
    }

    /// <summary>A line that tells how a value has changed, such as "Power 2 → 3".</summary>
    public static readonly Template Line = new("Upgrade Line", () =>
    {
        Label name = Text(Alignment.Left);
        var thing = new Image { keepsAspect = true };
        Label old = Text(Alignment.Centre);
        Label value = Text(Alignment.Centre);
        var arrow = new Image { sprite = Sprite.Pictogram("arrow"), keepsAspect = true };
        var sound = new AudioSource { group = AudioGroup.Ui };
        var pointer = Part("Arrow", ValueWidth + ArrowWidth / 2, ArrowWidth, arrow);
        pointer.transform.LocalEulerAngles = new Vector3(0, 0, -90);
        const float values = 2 * ValueWidth + ArrowWidth;
        return Ui.Object("", Anchor.Top, default, default,
            new UP_PopupSlot
            {
                nameText = name, picture = thing, oldValue = old, newValue = value,
                arrow = arrow, audioSource = sound, IsStepDelay = true
            },
            sound,
            Ui.Object("Name", Anchor.Fill.By(0, 0.5f), new Vector2(-values, 0), default, name,
                Ui.Object("Thing", Anchor.Left, new Vector2(LineHeight), default, thing)),
            Part("Old", 1.5f * ValueWidth + ArrowWidth, ValueWidth, old),
            pointer,
            Part("New", ValueWidth / 2, ValueWidth, value));
    });

    /// <summary>Composes a part of a line whose middle is at this distance from the line's right end.</summary>
    static SceneObject Part(string name, float fromTheRight, float width, Graphic look) =>
        Ui.Object(name, Anchor.Right.By(0.5f, 0.5f), new Vector2(width, LineHeight), new Vector2(-fromTheRight, 0),
            look);

    static SceneObject Ribbon(Label title) => Ui.Object("Ribbon", Anchor.Centre, new Vector2(RibbonWidth, 92), default,
        Shapes.Fill("Lip", Palette.CoralLip, 22, down: 8),
        Shapes.Fill("Face", Palette.Coral, 22),
        Ui.Object("Title", Anchor.Fill, new Vector2(-PictureSize / 2 - 50, 0), new Vector2(PictureSize / 4, 0), title));

    static Label Text(Alignment alignment) =>
        new() { size = 40, minSize = 24, alignment = alignment, outline = Palette.Shadow };
}
