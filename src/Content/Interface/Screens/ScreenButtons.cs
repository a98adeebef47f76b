using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Screens;

/// <summary>Composes the buttons for settings and pause at the upper edge of the screen.</summary>
static class ScreenButtons
{
    const float Size = 100;

    public static SceneObject Compose() => GameInterface.Screen("Screen Buttons",
        Button("Settings", "gear", () => UIManager.GetModule<UISettings>()!.Show(), new(Anchor.TopLeft, 32, -50), new(Anchor.TopRight, -42, -32)),
        Button("Pause", "pause", () => UIManager.GetModule<UIHome>()!.Show(), new(Anchor.TopLeft, 148, -50), new(Anchor.TopRight, -42, -150)));

    static SceneObject Button(string name, string picture, Action show, ScreenPlace.Corner portrait,
        ScreenPlace.Corner wide)
    {
        var button = new Button();
        button.onClick += show;
        var face =
            RoundButton.Compose(name, wide.Anchor, default, ButtonKind.System, button, Sprite.Pictogram(picture), Size);
        face.Add(new ScreenPlace { portrait = portrait, wide = wide });
        return face;
    }
}
