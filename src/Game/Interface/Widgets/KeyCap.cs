using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Tells whoever plays by keys or gamepad what to press for the buttons round the screen.</summary>
public sealed class KeyCap : Component
{
    const float Size = 46, Radius = 14, Dot = 6, Apart = 12;

    static readonly Vector2[] sides = [new(0, Apart), new(Apart, 0), new(0, -Apart), new(-Apart, 0)];

    public required SceneObject cap, letter, pad;

    /// <summary>Held at the upper left corner. A gamepad has no letters that all makers agree on, but a place for each of its four buttons.</summary>
    public static SceneObject Compose(string letter, Vector2 at)
    {
        var key = Ui.Object("Letter", Anchor.Fill, default, default, new Label { text = letter, size = 34, colour = Palette.Plum });
        var pad = Ui.Object("Pad", Anchor.Fill);
        foreach (var side in sides)
            pad.Add(Shapes.Disc("Button", Anchor.Centre, side, Dot, side == sides[0] ? Palette.Coral : Palette.CreamLip));
        var cap = Ui.Object("Cap", Anchor.Fill, default, default,
            Shapes.Fill("Lip", Palette.Plum, Radius, edge: -3, down: 2),
            Shapes.Fill("Face", Colour.White, Radius),
            key,
            pad);
        cap.SetActive(false);
        return Ui.Object("Key", Anchor.TopLeft.By(0.5f, 0.5f), new Vector2(Size), at, new KeyCap { cap = cap, letter = key, pad = pad }, cap);
    }

    protected override void Update()
    {
        cap.SetActive(Keys.AreUsed && KeyFocus.Owner is null);
        letter.SetActive(!Keys.IsGamepadUsed);
        pad.SetActive(Keys.IsGamepadUsed);
    }
}
