using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the screens that tell how a level ended and lead to the next one.</summary>
static class ResultScreens
{
    public static SceneObject Finish()
    {
        var header = new Label();
        var group = new CanvasGroup();
        var done = new Button();
        var screen = new UIFinish { headerText = header, doneButtonGroup = group };
        return Compose("Finish", screen, header, group, done, screen.Click_Done, ButtonKind.Confirm, "i_heart_seed");
    }

    public static SceneObject Failed()
    {
        var header = new Label();
        var group = new CanvasGroup();
        var done = new Button();
        var screen = new UIFailed { headerText = header, doneButtonGroup = group };
        return Compose("Failed", screen, header, group, done, screen.Failed, ButtonKind.System, "i_sand");
    }

    static SceneObject Compose(string name, ResultScreen screen, Label header, CanvasGroup group, Button done,
        Action goOn, ButtonKind kind, string picture)
    {
        done.onClick += goOn;
        var button = Window.WideButton("Done", Anchor.Bottom, new Vector2(0, 56), new Vector2(400, 128), kind, done,
            "screen_continue", "CONTINUE");
        button.Add(group);
        return Window.Compose(name, screen,
            Window.Card(new Vector2(680, 560), Window.Title(header, 720),
                Shapes.Disc("Glow", Anchor.Centre, new Vector2(0, 52), 142, Palette.PaleGold),
                Shapes.Picture("Picture", Sprite.Icon(picture), Anchor.Centre, 250, new Vector2(0, 56)),
                button),
            new KeyFocus());
    }
}
