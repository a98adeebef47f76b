using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Lies round the button that was chosen with keys or gamepad, and round its lip: dark on light cards, light
/// on dark plates. Whatever can be read within stays readable.</summary>
public static class KeyFrame
{
    const float Dark = 6;
    const float Light = 4;
    const float Radius = 32;

    public static readonly Template Template = new("Key Frame", static () =>
        Ui.Object("", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
            Around("Light", Dark + Light, Colour.White),
            Around("Dark", Dark, Palette.Plum)));

    static SceneObject Around(string name, float edge, Colour colour) =>
        Ui.Object(name, Anchor.Fill, new Vector2(2 * edge, 2 * edge + RoundButton.Lip),
        new Vector2(0, -RoundButton.Lip / 2), new Image { sprite = Sprite.Ring(Radius + edge), colour = colour });
}
