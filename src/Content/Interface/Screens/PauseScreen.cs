using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Screens;

/// Go on, or begin again at home.
static class PauseScreen
{
    static readonly Vector2 button = new(440, 128);

    public static SceneObject Compose()
    {
        var (level, resume, home, focus) = (new Label { size = 40, colour = Palette.Plum }, new Button(), new Button(), new KeyFocus());
        SceneObject first = Window.WideButton("Resume", Anchor.Centre, new Vector2(0, 46), button, ButtonKind.Confirm, resume, "screen_resume", "RESUME"),
            second = Window.WideButton("Home", Anchor.Centre, new Vector2(0, -116), button, ButtonKind.System, home, "screen_home", "HOME");
        var screen = new UIHome { levelLabel = level, buttons = [(RectTransform)first.transform, (RectTransform)second.transform] };
        resume.onClick += screen.ClickResume;
        home.onClick += screen.ClickHome;
        focus.onBack += screen.ClickResume;
        return Window.Compose("Pause", screen,
            Window.Card(new Vector2(600, 500), Window.Title("screen_pause", "PAUSE"),
                Shapes.Text(level, Anchor.Top, 400, new Vector2(0, -100)), first, second),
            focus);
    }
}
