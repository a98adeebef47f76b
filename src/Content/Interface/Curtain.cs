using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface;

/// <summary>Hides the change from one scene to the next: a black sheet, or a teal one that closes round a golden
/// sun.</summary>
public static class Curtain
{
    const float Hole = 220;
    const float Sheet = 3000;

    public static SceneObject Compose()
    {
        var black = new Image { colour = Colour.Black.WithAlpha(0) };
        var sun = new Image { sprite = Sprite.Icon("i_cap"), keepsAspect = true };
        var around = Around();
        var logo = Ui.Object("Logo", Anchor.Centre, default, default, around,
            Ui.Object("Sun", Anchor.Centre, new Vector2(480), default, sun));
        logo.SetActive(false);
        return GameInterface.Screen("Curtain",
            new UITransition
            {
                cameraBlackFade = black, brandIcon = sun, brandGroup = (RectTransform)logo.transform,
                brandBackground = (RectTransform)around.transform,
            },
            GameInterface.Screen("Black", black), logo);
    }

    /// <summary>Four sheets leave a diamond free, which the sun covers in the end.</summary>
    static SceneObject Around()
    {
        var around = Ui.Object("Around", Anchor.Centre, default);
        for (int i = 0; i < 4; i++)
        {
            var way = Vector2.Transform(new Vector2(0, Hole / 2), Matrix3x2.CreateRotation(i * float.Pi / 2));
            var side = Ui.Object("Side", Anchor.Centre.By(Hole / 2 / Sheet, 0), new Vector2(Sheet), way,
                new Image { colour = Palette.Teal });
            side.transform.LocalEulerAngles = new Vector3(0, 0, 90 * i);
            around.Add(side);
        }
        around.transform.LocalEulerAngles = new Vector3(0, 0, 45);
        return around;
    }
}
