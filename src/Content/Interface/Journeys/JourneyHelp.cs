using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// <summary>Composes the window that explains journeys in three points. It is shown once.</summary>
static class JourneyHelp
{
    static readonly Vector2 wide = new(380, 400);
    static readonly Vector2 upright = new(728, 260);
    static readonly Vector2 wideCard = new(1280, 700);
    static readonly Vector2 uprightCard = new(800, 1120);

    public static SceneObject Compose()
    {
        var understood = new Button();
        var close = new Button();
        var focus = new KeyFocus();
        SceneObject energy =
            Lesson(-1, Sprite.Pictogram("bolt"), "journey_energy", "Energy takes you there. It comes back by itself.");
        SceneObject finds =
            Lesson(0, Sprite.Icon("villager_hugo"), "journey_finds", "Find friends and rare things under the sand.");
        SceneObject home =
            Lesson(1, Sprite.Icon("i_bag"), "journey_home", "Go home when you like. You keep what you found.");
        var button = Window.WideButton(
            "Understood", Anchor.Bottom, new Vector2(0, 48), new Vector2(380, 120),
            ButtonKind.Confirm, understood, "journey_understood", "GOT IT");
        var screen = new UIExpeditionInfo { items2 = [energy, finds, home, button], items3 = [] };
        understood.onClick += screen.Hide;
        close.onClick += screen.Hide;
        focus.onBack += screen.Hide;
        focus.first = () => understood;
        var card = Window.Card(wideCard, Window.Title("journey_title", "JOURNEYS", 520), energy, finds, home, button,
            Window.CloseButtonOfWideCard(close));
        card.Add(new ScreenPlace
        {
            wide = new(Anchor.Centre, 0, 0, wideCard), portrait = new(Anchor.Centre, 0, 0, uprightCard)
        });
        return Window.Compose("Journey Help", screen, RoomAbove.For(card, static () => 0), focus);
    }

    /// <summary>Composes one of the three points. On upright screens they stand below each other.</summary>
    static SceneObject Lesson(int place, Sprite picture, string key, string english)
    {
        const float gap = 24;
        const float badge = 164;
        Anchor top = Anchor.Top.By(0.5f, 0.5f);
        Anchor left = Anchor.Left.By(0.5f, 0.5f);
        var text = new Label { size = 38, minSize = 26, wraps = true, colour = Palette.Plum };
        var lesson = Tray.Compose("Lesson", top, wide, default,
            new ScreenPlace
            {
                wide = new(top, place * (wide.X + gap), -300, wide),
                portrait = new(top, 0, -500 - place * (upright.Y + gap), upright)
            },
            Ui.Object("Badge", top, new Vector2(badge), default,
                new ScreenPlace { wide = new(top, 0, -110), portrait = new(left, 130, 0) },
                Shapes.Disc("Rim", Anchor.Centre, default, badge / 2, Palette.Gold),
                Shapes.Disc("Field", Anchor.Centre, default, badge / 2 - 14, Palette.PaleGold),
                Shapes.Picture("Picture", picture, Anchor.Centre, 112)),
            Ui.Object("Text", Anchor.Bottom, default, default,
                new ScreenPlace
                {
                    wide = new(Anchor.Bottom, 0, 16, new Vector2(wide.X - 40, 170)),
                    portrait = new(Anchor.Right, -30, 0, new Vector2(450, 200)),
                },
                text));
        Window.Translate(text, key, english);
        return lesson;
    }
}
