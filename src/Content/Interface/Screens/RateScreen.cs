using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Quests.Hints;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the question how the player likes the game, with five stars that each sound a note higher. It
/// appears during play, so it leaves the hero visible, and he can walk on.</summary>
static class RateScreen
{
    const int Stars = 5;
    const float StarSize = 84;
    const float StarDistance = 96;

    /// <summary>Canvas units by which the title and the close button stick out of the card.</summary>
    const float Rim = 48;

    /// <summary>Half the width and height in metres of a person who calls for help, with the sign over his
    /// head.</summary>
    static readonly Vector2 halfPerson = new(0.7f, 1.5f);

    public static SceneObject Compose()
    {
        var rate = new Button();
        var close = new Button();
        var focus = new KeyFocus { waitsForCall = true };
        var face = Window.WideButton("Rate", Anchor.Bottom, new Vector2(0, 44), new Vector2(320, 92), ButtonKind.Locked,
            rate, "rate_button", "RATE");
        var card = Window.Card(new Vector2(590, 320), Window.Title("rate_title", "DO YOU LIKE IT?", 480), face);
        card.Add(new ScreenPlace { wide = new(Anchor.Top, 0, -68), portrait = new(Anchor.Top, 0, -234) });
        var stars = new List<RectTransform>();
        var screen = new UIRateUs { rateUsButton = rate, stars = stars, coversGoal = () => CoversGoal(card) };
        for (int i = 1; i <= Stars; i++)
        {
            int count = i;
            var button = new Button();
            var gold = Star("Gold", Palette.Gold);
            var note = new AudioSource { clip = AudioClips.Find($"pickup_note_{i}"), group = AudioGroup.Ui };
            gold.SetActive(false);
            stars.Add((RectTransform)gold.transform);
            button.onClick += note.Play;
            button.onClick += () =>
            {
                screen.SetStar(count);
                face.Get<ButtonPaint>()!.Kind = ButtonKind.Confirm;
            };
            card.Add(
                Ui.Object($"Star {i}", Anchor.Top, new Vector2(StarSize),
                    new Vector2(StarDistance * (i - 3), -76), button, note,
                Star("Empty", Palette.CreamLip), gold));
        }
        card.Add(Window.CloseButton(close));
        rate.onClick += screen.RateUs;
        close.onClick += screen.Hide;
        focus.onBack += screen.Hide;
        return Window.Compose("Rate Us", screen, card, focus, isVeiled: false);
    }

    static bool CoversGoal(SceneObject card) =>
        DiNodeExternal.TryGet(out ConditionTutorial? story) && AreaOf(card) is var area
            && story.Sights.Any(one => area.Meets(AreaOf(one.Sight)) || area.Meets(AreaOf(one.Spot)));

    /// <summary>Returns the part of the screen that the card takes, in pixels, even while the card is hidden.</summary>
    static Rect AreaOf(SceneObject card)
    {
        float unit = Canvas.PixelsPerUnit;
        var size = (((RectTransform)card.transform).sizeDelta + new Vector2(2 * Rim)) * unit;
        float top = Screen.Height + (card.Get<ScreenPlace>()!.Current.Y + Rim) * unit;
        return new Rect((Screen.Width - size.X) / 2, top - size.Y, size.X, size.Y);
    }

    static Rect AreaOf(Vector3 place) =>
        FreeScreen.AreaOf(place + new Vector3(0, halfPerson.Y, 0), halfPerson);

    static SceneObject Star(string name, Colour colour) =>
        Ui.Object(name, Anchor.Centre, new Vector2(StarSize), default,
            new Image { sprite = Sprite.Pictogram("star"), colour = colour });
}
