using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Spare.DevTools;

namespace Dunefall.Content.Playground;

/// <summary>Short notes that tell the player what he can do where the hero stands.</summary>
static class Notes
{
    public static SceneObject Compose()
    {
        var text = new Label { size = 40, fitsWidth = true, outline = Palette.Shadow };
        var sign = Ui.Object("Sign", Anchor.Bottom, new Vector2(0, CounterPill.Height), new Vector2(0, 40),
            new HorizontalLayout { fitsWidth = true, padding = new Padding(36, 36, 0, 0), gather = new Vector2(0.5f) },
            Ui.Object("Back", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
                Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.86f), CounterPill.Height)),
            Ui.Object("Text", Anchor.Centre, new Vector2(0, 44), default, text));
        sign.SetActive(false);
        return new SceneObject("Notes")
        {
            new UIDebugComments { text = text, sign = sign }, Ui.OnScreen("Note", sign),
            Note(0, 10.5f, "Swim"),
            Note(0, 5.8f, "Tap while the arrow points at gold"),
            Note(-6.6f, 0.9f, "Draw in the sand"),
            Note(-9, 10.5f, "Run into them"),
            Note(8.5f, 2, "Tap its cubes"),
            Note(4.8f, 0.9f, "Help yourself"),
            Note(9.6f, 9, "Dance from field to field"),
            Note(-3.4f, -4.2f, "One heap hides a coin"),
            Note(4.2f, -3.4f, "Trample them all"),
            Note(13, 1.4f, "Don't come too near"),
            Note(0, -8.8f, "Find the spots that sing"),
            Note(0, -16.4f, "Two laps before the time is up"),
            Note(0, -31, "Kick it past the scarecrow"),
        };
    }

    static SceneObject Note(float x, float z, string text) =>
        new("Note", at: new Vector3(x, 0, z)) { new DebugComment { text = text } };
}
