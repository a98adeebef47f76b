using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Remote;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface.Screens;

/// An advertisement of the village's own: fresh tomatoes. It says that it is only played.
static class FilmScreen
{
    /// Over everything else.
    const int Order = 1000;

    public static readonly Template Template = new("Film", () =>
    {
        var (remaining, progress, close, picture, focus) = (new Label { size = 56 }, new Image(), new Button(), new CanvasGroup(), new KeyFocus { frame = KeyFrame.Template });
        focus.onBack += close.Click;
        var note = new Label { size = 40, minSize = 26, outline = Palette.TealLip };
        var tomato = Shapes.Picture("Tomato", Sprite.Icon("i_tomato"), Anchor.Centre, 520);
        var screen = Ui.OnScreen("",
            Projector(),
            new Film { remaining = remaining, progress = progress, close = close, picture = picture, star = (RectTransform)tomato.transform }, focus,
            GameInterface.Screen("Touches", new Image { colour = Colour.Clear, isTouchTarget = true }),
            GameInterface.Screen("Picture", picture,
                GameInterface.Screen("Wall", new Image { colour = Palette.Teal }),
                Shapes.Disc("Sun", Anchor.Centre, default, 430, Palette.Gold),
                Shapes.Disc("Light", Anchor.Centre, default, 350, Palette.PaleGold),
                tomato,
                Shapes.Text(note, Anchor.Top, 700, new Vector2(0, -70)),
                ProgressBar.Compose("Progress", Anchor.Bottom, new Vector2(560, ProgressBar.Height), new Vector2(0, 70), progress),
                Ui.Object("Remaining", Anchor.TopLeft, new Vector2(104), new Vector2(42, -42),
                    Shapes.Disc("Field", Anchor.Centre, default, 52, Palette.Plum.WithAlpha(0.86f)), Ui.Object("Text", Anchor.Fill, default, default, remaining)),
                Window.CloseButton(close, 104, new Vector2(-94, -94))));
        Window.Translate(note, "film_rehearsal", "A rehearsal: no real video");
        screen.Get<Canvas>()!.order = Order;
        return screen;
    });

    static SceneObject Projector()
    {
        AudioSource lamp = new() { group = AudioGroup.Ui }, reel = new() { clip = AudioClips.Find("film_loop"), loop = true, group = AudioGroup.Ui };
        return new SceneObject("Projector") { lamp, reel, new AppearingSound { source = lamp, clips = [AudioClips.Find("film_start")] }, new LastingSound { source = reel } };
    }
}
