using Dunefall.Engine.Interface;
using Dunefall.Engine.Interface.Layout;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Frames the button that the player has chosen with keys or a gamepad. The frame is dark inside and light
/// outside, so that it stands out on light and on dark ground.</summary>
public static class KeyFrame
{
    const float DarkWidth = 6;
    const float LightWidth = 4;
    const float Radius = 32;

    public static readonly Template Template = new("Key Frame", static () =>
        Ui.Object("", Anchor.Fill, default, default, new LayoutElement { ignoreLayout = true },
            Around("Light", DarkWidth + LightWidth, Colour.White),
            Around("Dark", DarkWidth, Palette.Plum)));

    static SceneObject Around(string name, float edge, Colour colour) =>
        Ui.Object(name, Anchor.Fill, new Vector2(2 * edge), default,
            new Image { sprite = Sprite.Ring(Radius + edge), colour = colour });
}
