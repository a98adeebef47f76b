using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface;

/// <summary>Composes the curtain that hides the change from one scene to the next: a black one, and a teal one that
/// closes around a golden sun.</summary>
public static class Curtain
{
    const float HoleSize = 220;
    const float SheetSize = 3000;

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

    /// <summary>Composes four teal sheets around a diamond-shaped hole. When they have closed in, the sun covers the
    /// hole.</summary>
    static SceneObject Around()
    {
        var around = Ui.Object("Around", Anchor.Centre, default);
        for (int i = 0; i < 4; i++)
        {
            var offset = Vector2.Transform(new Vector2(0, HoleSize / 2), Matrix3x2.CreateRotation(i * float.Pi / 2));
            var side = Ui.Object("Side", Anchor.Centre.By(HoleSize / 2 / SheetSize, 0), new Vector2(SheetSize), offset,
                new Image { colour = Palette.Teal });
            side.transform.LocalEulerAngles = new Vector3(0, 0, 90 * i);
            around.Add(side);
        }
        around.transform.LocalEulerAngles = new Vector3(0, 0, 45);
        return around;
    }
}
