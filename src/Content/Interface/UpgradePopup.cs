using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Content.Interface;

/// <summary>Composes the popup for a better tool or a larger building: its picture beside a ribbon, and below that what
/// has improved.</summary>
public static class UpgradePopup
{
    const float Width = 460;
    const float RibbonWidth = 640;
    const float PictureSize = 190;
    const float LineHeight = 54;

    public static SceneObject Compose()
    {
        var title = new Label { size = 50, minSize = 26, outline = Palette.Shadow };
        var picture = new Image();
        var lines =
            new VerticalLayout { padding = new Padding(0, 0, Top: 10, Bottom: 0), gather = new Vector2(0.5f, 1) };
        var plate = Ui.Object("Plate", Anchor.Centre, new Vector2(Width, 0), default,
            Shapes.Shadow(30), Shapes.Fill("Field", Palette.Plum.WithAlpha(0.92f), 30),
            Ui.Object("Lines", Anchor.Fill, default, default, lines));
        var main = Ui.Object("Main", Anchor.Centre, new Vector2(Width, 300), default, GoodNews.AboveTheHero(),
            Ui.Object("Below", Anchor.Centre, default, new Vector2(0, -96), plate),
            Ribbon(title),
            Ui.Object("Picture", Anchor.Centre, new Vector2(PictureSize),
                new Vector2(-RibbonWidth / 2 + 10, 0), picture));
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
        var arrow = new Image { sprite = Sprite.Pictogram("arrow") };
        var sound = new AudioSource { group = AudioGroup.Ui };
        var pointer = Ui.Object("Arrow", Anchor.Centre, new Vector2(40), new Vector2(100, 0), arrow);
        pointer.transform.LocalEulerAngles = new Vector3(0, 0, -90);
        return Ui.Object("", Anchor.Top, new Vector2(Width - 60, LineHeight), default,
            new UP_PopupSlot
            {
                nameText = name, picture = thing, oldValue = old, newValue = value,
                arrow = arrow, audioSource = sound, IsStepDelay = true
            },
            sound,
            Ui.Object("Name", Anchor.Left, new Vector2(200, LineHeight), default, name,
                Ui.Object("Thing", Anchor.Left, new Vector2(LineHeight), default, thing)),
            Ui.Object("Old", Anchor.Centre, new Vector2(90, LineHeight), new Vector2(40, 0), old),
            pointer,
            Ui.Object("New", Anchor.Centre, new Vector2(90, LineHeight), new Vector2(155, 0), value));
    });

    static SceneObject Ribbon(Label title) => Ui.Object("Ribbon", Anchor.Centre, new Vector2(RibbonWidth, 92), default,
        Shapes.Fill("Lip", Palette.CoralLip, 22, down: 8),
        Shapes.Fill("Face", Palette.Coral, 22),
        Ui.Object("Title", Anchor.Fill, new Vector2(-PictureSize / 2 - 50, 0), new Vector2(PictureSize / 4, 0), title));

    static Label Text(Alignment alignment) =>
        new() { size = 40, minSize = 24, alignment = alignment, outline = Palette.Shadow };
}
