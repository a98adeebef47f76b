using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Interface.Shop;

/// <summary>Composes the notice "No video right now". It lies above every window that offers films.</summary>
static class NoFilm
{
    const float Height = 96;
    const float TextSize = 42;

    static readonly Vector2 size = new(720, Height);

    public static SceneObject Compose()
    {
        var panel = new UIPanel
        {
            showAnimation = UIElement.ShowAnimation.OutBack,
        };
        var group = new CanvasGroup { blocksTouches = false };
        var sound = new AudioSource { group = AudioGroup.Ui };
        var text = new Label();
        var pill = Ui.Object("Notice", Anchor.Bottom.By(0.5f, 0.5f), size, new Vector2(0, 150), panel, group, sound,
            new AppearingSound
            {
                source = sound, clips = AudioClips.FindAll("refuse"),
            },
            Shapes.Shadow(Height / 2, 0.3f, 16, 6), Shapes.Fill("Plate", Palette.Plum, Height / 2),
            CentredRow.Compose(TextSize, new Image { sprite = Sprite.Pictogram("film") }, text));
        Window.Translate(text, "film_none", "No video right now. Try again later.");
        return GameInterface.Screen("No Film", new NoFilmNotice { notice = panel }, pill);
    }
}
