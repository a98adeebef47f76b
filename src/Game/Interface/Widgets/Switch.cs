using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// A pill whose knob lies right on green when it is on, and left on plum when it is off.
public static class Switch
{
    public static SceneObject Compose(string name, Anchor anchor, Vector2 at, Toggle toggle)
    {
        toggle.whenOn = State("On", Palette.Green, 32);
        toggle.whenOff = State("Off", Palette.Plum.WithAlpha(0.86f), -32);
        return Ui.Object(name, anchor, new Vector2(136, 72), at, toggle, toggle.whenOn, toggle.whenOff);
    }

    static SceneObject State(string name, Colour colour, float knob) => Ui.Object(name, Anchor.Fill, default, default,
        Shapes.Fill("Groove", colour, 36),
        Shapes.Disc("Lip", Anchor.Centre, new Vector2(knob, -4), 29, Palette.CreamLip),
        Shapes.Disc("Knob", Anchor.Centre, new Vector2(knob, 0), 29, Palette.Cream));
}
