using System.Numerics;
using Dunefall.Content.Interface.Screens;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// Three things to know about journeys, told once.
static class JourneyHelp
{
    const float Width = 380, Height = 400, Step = 404;

    public static SceneObject Compose()
    {
        var (understood, focus) = (new Button(), new KeyFocus());
        SceneObject energy = Lesson(-1, Sprite.Pictogram("bolt"), "journey_energy", "Energy takes you there. It comes back by itself."),
            finds = Lesson(0, Sprite.Icon("villager_hugo"), "journey_finds", "Find friends and rare things under the sand."),
            home = Lesson(1, Sprite.Icon("i_bag"), "journey_home", "Go home when you like. You keep what you found.");
        var button = Window.WideButton("Understood", Anchor.Bottom, new Vector2(0, 48), new Vector2(380, 120), ButtonKind.Confirm, understood, "journey_understood", "GOT IT");
        var screen = new UIExpeditionInfo { items2 = [energy, finds, home], items3 = [button] };
        understood.onClick += screen.Hide;
        focus.onBack += screen.Hide;
        var card = Window.Card(new Vector2(1280, 700), Window.Title("journey_title", "JOURNEYS", 520), energy, finds, home, button);
        return Window.Compose("Journey Help", screen, card, focus);
    }

    /// On an upright screen they stand below each other.
    static SceneObject Lesson(int place, Sprite picture, string key, string english)
    {
        var text = new Label { size = 38, minSize = 26, wraps = true, colour = Palette.Plum };
        var lesson = Tray.Compose("Lesson", Anchor.Top.By(0.5f, 0.5f), new Vector2(Width, Height), new Vector2(place * Step, -300),
            Shapes.Disc("Rim", Anchor.Top, new Vector2(0, -110), 82, Palette.Gold), Shapes.Disc("Field", Anchor.Top, new Vector2(0, -110), 68, Palette.PaleGold), Shapes.Picture("Picture", picture, Anchor.Top, 112, new Vector2(0, -110)),
            Ui.Object("Text", Anchor.Bottom, new Vector2(Width - 40, 170), new Vector2(0, 16), text));
        Window.Translate(text, key, english);
        return lesson;
    }
}
