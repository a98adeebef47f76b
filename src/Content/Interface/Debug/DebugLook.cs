using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.DevTools;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface.Debug;

/// <summary>Composes the parts of developers' screens: flat buttons on a dark field through which the game is
/// visible.</summary>
static class DebugLook
{
    public const float Width = 420;
    public const float Height = 62;
    public const float Gap = 8;
    public const float TextSize = 30;
    public const float Edge = 30;
    public const float Margin = 24;
    public const float Radius = 20;

    public static readonly Colour Field = Palette.Shadow.WithAlpha(0.6f);

    static readonly Colour dense = Palette.Shadow.WithAlpha(0.95f);
    static readonly Colour paper = Palette.White(0.16f);

    public static readonly Template ButtonTemplate = new("Button", static () => Button(""));

    public static SceneObject Button(string label, Action onClick)
    {
        var one = Button(label);
        one.Get<ButtonData>()!.Init(label, label, state: true, isSwitch: false, _ => onClick());
        return one;
    }

    /// <summary>Composes a button whose action is set elsewhere.</summary>
    public static SceneObject Button(string label)
    {
        Image face = new() { sprite = Sprite.Rounded(10), colour = ButtonData.Off, isTouchTarget = true };
        Image icon = new() { keepsAspect = true };
        var text = new Label { text = label, size = TextSize, minSize = 18 };
        var picture = Ui.Object("Icon", Anchor.Centre, new Vector2(Height), default, icon);
        picture.SetActive(false);
        return Ui.Object(label, Anchor.TopLeft, new Vector2(Width, Height), default,
            new Button(), new ButtonData { text = text, face = face, icon = icon }, new ClickSound(),
            Ui.Object("Face", Anchor.Fill, default, default, face),
            Ui.Object("Text", Anchor.Fill, new Vector2(-20, 0), default, text), picture);
    }

    public static GridLayout Grid(float width = Width) =>
        new() { cellSize = new Vector2(width, Height), spacing = new Vector2(Gap), fitsHeight = true };

    /// <summary>Composes a list that scrolls if its buttons don't fit.</summary>
    public static SceneObject Scrolling(Anchor anchor, Vector2 size, Vector2 at, SceneObject content) =>
        Ui.Object("List", anchor, size, at, new ScrollView { content = (RectTransform)content.transform },
            new Mask(), content);

    /// <summary>Composes a list of buttons, which fill its width on upright screens.</summary>
    public static SceneObject List(GridLayout grid, params ReadOnlySpan<EngineObject> content) =>
        Ui.Object("Content", Anchor.FillTop, default, default, [grid, new FillsUprightScreens(), .. content]);

    /// <summary>Composes a screen with a title, a list and a button to close it. It is closed at first.</summary>
    public static SceneObject Window(string title, UIElement screen, SceneObject list,
        params ReadOnlySpan<EngineObject> above)
    {
        var close = Button("Close", screen.Hide);
        Hold(close, Anchor.BottomRight, new Vector2(-Margin, Margin));
        var text = new Label { text = title, size = 40, alignment = Alignment.Left };
        var field = Ui.Object("Field", Anchor.Fill, new Vector2(-2 * Edge), default, [new Image
        {
            sprite = Sprite.Rounded(Radius), colour = dense, isTouchTarget = true,
        },
            Ui.Object("Title", Anchor.TopLeft, new Vector2(500, Height), new Vector2(Margin, -Margin), text),
            Scrolling(Anchor.Fill, new Vector2(-2 * Margin, -2 * Margin - 2 * (Height + Margin)), default, list),
            close, .. above]);
        var window = GameInterface.Screen(title, screen, field);
        window.SetActive(false);
        return window;
    }

    /// <summary>Composes a choice between several words, with an arrow on each side.</summary>
    public static SceneObject Choice(UIChoice choice, float width)
    {
        choice.label.size = TextSize;
        choice.label.minSize = 18;
        SceneObject previous = Button("<", choice.Previous);
        SceneObject next = Button(">", choice.Next);
        Hold(previous, Anchor.Left, default, Height);
        Hold(next, Anchor.Right, default, Height);
        return Ui.Object("Choice", Anchor.Left, new Vector2(width, Height), default, choice, previous, next,
            Ui.Object("Text", Anchor.Fill, new Vector2(-2 * Height - 10, 0), default, choice.label));
    }

    public static SceneObject Writing(TextField field, float width)
    {
        field.label.size = TextSize;
        field.label.minSize = 18;
        return Ui.Object("Writing", Anchor.Left, new Vector2(width, Height), default, field,
            new Image { sprite = Sprite.Rounded(10), colour = paper, isTouchTarget = true },
            Ui.Object("Text", Anchor.Fill, new Vector2(-20, 0), default, field.label));
    }

    /// <summary>Moves an object from its place in a list to an edge of its parent.</summary>
    public static void Hold(SceneObject one, Anchor anchor, Vector2 at, float? width = null)
    {
        var rect = (RectTransform)one.transform;
        rect.anchorMin = anchor.Min;
        rect.anchorMax = anchor.Max;
        rect.pivot = anchor.Pivot;
        rect.anchoredPosition = at;
        rect.sizeDelta.X = width ?? rect.sizeDelta.X;
    }

    /// <summary>Widens the buttons of the grid on the same object while the screen is upright.</summary>
    sealed class FillsUprightScreens : Component
    {
        protected override void Update() => Get<GridLayout>()!.fillsRows = Canvas.IsPortrait;
    }
}
