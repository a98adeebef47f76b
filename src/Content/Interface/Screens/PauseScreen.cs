using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the pause menu, with buttons to go on and to go home.</summary>
static class PauseScreen
{
    static readonly Vector2 button = new(440, 128);

    public static SceneObject Compose()
    {
        var resume = new Button();
        var home = new Button();
        var close = new Button();
        var focus = new KeyFocus();
        SceneObject first = Window.WideButton("Resume", Anchor.Centre, default, button, ButtonKind.Confirm, resume,
            "screen_resume", "RESUME");
        SceneObject second =
            Window.WideButton("Home", Anchor.Centre, default, button, ButtonKind.System, home, "screen_home", "HOME");
        var screen = new UIHome
        {
            buttons = [(RectTransform)first.transform, (RectTransform)second.transform], homeButton = second
        };
        resume.onClick += screen.ClickResume;
        home.onClick += GoHome;
        close.onClick += screen.ClickResume;
        focus.onBack += screen.ClickResume;
        focus.first = () => resume;
        var card = Window.Column(600, Window.Title("screen_pause", "PAUSE"), StoryBar.Compose(), first, second,
            Window.CloseButton(close));
        return Window.Compose("Pause", screen, card, focus);

        // Going home may end the journey, and the next one costs energy, so the journey's card asks first.
        void GoHome()
        {
            if (UIManager.GetModule<UIExpedition>() is not { ExpeditionData: not null } journeys)
            {
                screen.ClickHome();
                return;
            }
            screen.Hide();
            journeys.OnHomeClick();
        }
    }
}
