using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface;

/// <summary>Composes the dark bars above and below the picture while a story is told.</summary>
public static class Letterbox
{
    const float Height = 130;

    public static SceneObject Compose()
    {
        var group = new CanvasGroup { blocksTouches = false };
        SceneObject up = Bar(Anchor.FillTop);
        SceneObject down = Bar(Anchor.FillBottom);
        var bars = GameInterface.Screen("Bars", group, up, down);
        bars.SetActive(false);
        return GameInterface.Screen("Letterbox",
            new CutsceneFrameTransition
            {
                framesCanvas = group, upFrame = Frame(up, Height), downFrame = Frame(down, -Height)
            },
            bars);
    }

    static SceneObject Bar(Anchor edge) =>
        Ui.Object("Bar", edge, new Vector2(0, Height), default, new Image { colour = Palette.Shadow });

    static CutsceneFrameTransition.Frame Frame(SceneObject bar, float hidden) =>
        new() { frame = (RectTransform)bar.transform, localPosToAnimate = hidden };
}
