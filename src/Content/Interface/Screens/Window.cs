using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the parts that all windows share: a cream card under a coral title, over a veil that keeps touches
/// from the game.</summary>
static class Window
{
    const float TitleHeight = 104;
    const float TitleDown = 4;

    /// <summary>Height in canvas units by which the title stands out above its card.</summary>
    public const float TitleAbove = TitleHeight / 2 - TitleDown;

    /// <summary>Composes a window around a card. The window is closed until its screen is shown.</summary>
    public static SceneObject Compose(string name, UIElement screen, SceneObject card, KeyFocus focus,
        bool isVeiled = true)
    {
        focus.frame = KeyFrame.Template;
        var window = GameInterface.Screen(name, new Canvas(), screen, focus);
        if (isVeiled)
            window.Add(GameInterface.Screen("Veil", new Veil(focus), new Image
            {
                colour = Palette.Shadow.WithAlpha(0.55f), isTouchTarget = true
            }));
        window.Add(card);
        window.SetActive(false);
        return window;
    }

    public static SceneObject Card(Vector2 size, SceneObject title, params System.ReadOnlySpan<EngineObject> content)
    {
        var face = QuestCard.Card();
        face.Add(new Image { colour = Colour.Clear, isTouchTarget = true });
        var seen = new CanvasGroup();
        return Ui.Object("Card", Anchor.Centre, size, default,
        [
            seen, new StepsBack(seen),
            Ui.Object("Back", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
                Shapes.Shadow(42), face, title),
            .. content,
        ]);
    }

    /// <summary>Composes a card as high as its rows, which lie one below the other. Hidden rows leave no gap.</summary>
    public static SceneObject Column(float width, SceneObject title, params System.ReadOnlySpan<EngineObject> rows) =>
        Card(
            new Vector2(width, 0),
            title,
            [new VerticalLayout
            {
                fitsHeight = true, padding = new Padding(0, 0, Top: 92, Bottom: 56),
                spacing = 28, gather = new Vector2(0.5f, 1)
            },
            .. rows]);

    /// <summary>Composes a title: a band over the upper edge of the card. It is coral unless it is given other
    /// colours.</summary>
    public static SceneObject Title(Label text, float width = 460, (Colour face, Colour lip)? colours = null)
    {
        var (face, lip) = colours ?? (Palette.Coral, Palette.CoralLip);
        text.size = 56;
        text.minSize = 30;
        text.outline = lip;
        return Ui.Object("Title", Anchor.Top.By(0.5f, 0.5f), new Vector2(width, TitleHeight),
            new Vector2(0, -TitleDown),
            Band("Band", face, lip), Ui.Object("Text", Anchor.Fill, new Vector2(-50, 0), new Vector2(0, 1), text));
    }

    /// <summary>Composes the band that a title stands on.</summary>
    public static SceneObject Band(string name, Colour face, Colour lip) =>
        Ui.Object(name, Anchor.Fill, default, default,
        Shapes.Fill("Lip", lip, 30, down: 10),
        Shapes.Fill("Face", face, 30),
        Ui.Object("Shine", Anchor.FillTop, new Vector2(-16, TitleHeight * 0.42f), new Vector2(0, -7),
            new Image { sprite = Sprite.Rounded(23), colour = Palette.White(0.22f) }));

    public static SceneObject Title(string key, string english, float width = 460,
        (Colour face, Colour lip)? colours = null)
    {
        var text = new Label();
        var title = Title(text, width, colours);
        Translate(text, key, english);
        return title;
    }

    public static SceneObject WideButton(
        string name, Anchor anchor, Vector2 at, Vector2 size, ButtonKind kind,
        Button button, string key, string english, float textSize = 46)
    {
        var text = new Label();
        var face = RoundButton.Compose(name, anchor, at, size, kind, button, textSize, text);
        Translate(text, key, english);
        return face;
    }

    /// <summary>Composes a close button. Its middle is on the card's upper right corner.</summary>
    public static SceneObject CloseButton(Button button, float size = 84, Vector2? at = null)
    {
        var close = RoundButton.Compose("Close", Anchor.TopRight.By(0.5f, 0.5f), at ?? new Vector2(-10, -10),
            new Vector2(size), ButtonKind.Close, button,
            Shapes.Picture("Cross", Sprite.Pictogram("close"), Anchor.Centre, size * 0.6f, new Vector2(0, 2)));
        close.Add(new LayoutElement { ignoreLayout = true });
        return close;
    }

    /// <summary>Composes the close button of a wide card. It stands further inside on upright screens, where the card
    /// leaves no room beside it.</summary>
    public static SceneObject CloseButtonOfWideCard(Button button)
    {
        var corner = Anchor.TopRight.By(0.5f, 0.5f);
        var close = CloseButton(button);
        close.Add(new ScreenPlace { wide = new(corner, -10, -10), portrait = new(corner, -32, -10) });
        return close;
    }

    /// <summary>Composes a line of text on the card.</summary>
    public static SceneObject Text(string key, string english, Anchor anchor, Vector2 at, float width, float size = 44,
        Alignment alignment = Alignment.Centre)
    {
        var text = new Label { size = size, minSize = 30, colour = Palette.Plum, alignment = alignment };
        var line = Shapes.Text(text, anchor, width, at);
        Translate(text, key, english);
        return line;
    }

    /// <summary>Gives a label its text in the player's language and keeps it up to date.</summary>
    public static void Translate(Label text, string key, string english)
    {
        text.text = english;
        text.sceneObject.Add(new LocalizationComponent { key = key });
    }
}
