using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.UI;
using Dunefall.Game.Core.UI.Widgets;

namespace Dunefall.Content.Interface;

/// Hides the change from one scene to the next.
public static class Curtain
{
    public static SceneObject Compose()
    {
        var (black, icon) = (new Image { colour = Colour.Black.WithAlpha(0) }, new Image { sprite = Sprite.Icon("dome_tower"), keepsAspect = true });
        var background = Ui.Object("Background", Anchor.Centre, new Vector2(360), default, new Image { sprite = Sprite.Disc, colour = Palette.Teal });
        var logo = Ui.Object("Logo", Anchor.Centre, new Vector2(360), default, background, Ui.Object("Icon", Anchor.Centre, new Vector2(300), default, icon));
        logo.SetActive(false);
        return HomeInterface.Screen("Curtain",
            new UITransition
            {
                cameraBlackFade = black, brandIcon = icon,
                brandGroup = (RectTransform)logo.transform, brandBackground = (RectTransform)background.transform,
            },
            HomeInterface.Screen("Black", black), logo);
    }
}
