using Dunefall.Content.Interface.Theatre;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the screen that plays a film: a play in the village's puppet theatre.</summary>
static class FilmScreen
{
    public static readonly Template Template = new("Film", () =>
    {
        var remaining = new Label { size = 56 };
        var progress = new Image();
        var close = new Button();
        var picture = new CanvasGroup();
        // The keys reach none of the buttons here, so only the key that leads back can end the film and forfeit the
        // reward.
        var focus = new KeyFocus();
        focus.onBack += close.Click;
        var film = new Film { remaining = remaining, progress = progress, close = close, picture = picture };
        var stage = PuppetTheatre.Compose(Play.Next(), out var theatre);
        film.onPlay += theatre.Show;
        return Ui.OnScreen("",
            Projector(),
            film,
            GameInterface.Screen("Touches", focus, new Image { colour = Colour.Clear, isTouchTarget = true }),
            GameInterface.Screen("Picture", picture,
                GameInterface.Screen("Dark", new Image { colour = Palette.Shadow }),
                Ui.Object("Light", Anchor.Centre, new Vector2(1700), default, new Image { sprite = Sprite.SoftDisc, colour = Palette.Gold.WithAlpha(0.25f) }),
                stage,
                ProgressBar.Compose("Progress", Anchor.Bottom, new Vector2(560, ProgressBar.Height), new Vector2(0, 70), progress),
                Ui.Object("Remaining", Anchor.TopLeft, new Vector2(104), new Vector2(42, -42),
                    Shapes.Disc("Field", Anchor.Centre, default, 52, Palette.Plum.WithAlpha(0.86f)),
                    Ui.Object("Text", Anchor.Fill, default, default, remaining)),
                Window.CloseButton(close, 104, new Vector2(-94, -94))));
    });

    static SceneObject Projector()
    {
        AudioSource lamp = new() { group = AudioGroup.Ui };
        AudioSource reel = new() { clip = AudioClips.Find("film_loop"), loop = true, group = AudioGroup.Ui };
        return new SceneObject("Projector")
        {
            lamp,
            reel,
            new AppearingSound { source = lamp, clips = [AudioClips.Find("film_start")] },
            new LastingSound { source = reel },
        };
    }
}
