using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Popups;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface;

/// <summary>Composes the ribbon with good news, such as "The tool bench is ready!", and the popup that tells what a
/// better tool can do. They are shown one after the other.</summary>
public static class GoodNews
{
    const float Width = 640;
    const float Height = 130;
    const float Lip = 14;

    static readonly Vector2 end = new(110, 116);

    public static SceneObject Compose()
    {
        var text = new Label { size = 64, minSize = 30, outline = Palette.Shadow };
        var icon = new Image { keepsAspect = true };
        var ribbon = Ui.Object("Ribbon", Anchor.Centre, new Vector2(Width, Height), default, AboveTheHero(),
            End(-1), End(1),
            Shapes.Shadow(24),
            Shapes.Fill("Lip", Palette.CoralLip, 24, down: Lip),
            Shapes.Fill("Face", Palette.Coral, 24),
            Ui.Object("Shine", Anchor.FillTop, new Vector2(-20, Height / 2), new Vector2(0, -8),
                new Image { sprite = Sprite.Rounded(18), colour = Palette.White(0.2f) }),
            Ui.Object("Text", Anchor.Fill, new Vector2(-60, 0), default, text),
            Ui.Object("Picture", Anchor.Left.By(0.5f, 0.5f), new Vector2(Height - 10), new Vector2(-34, 16), icon));
        var screen = GameInterface.Screen("Good News",
            new CanvasGroup { blocksTouches = false },
            new UIRibbon { ribbon = (RectTransform)ribbon.transform, label = text, icon = icon },
            ribbon);
        screen.SetActive(false);
        return GameInterface.Screen("News", new UIPopupsParent(), UpgradePopup.Compose(), screen);
    }

    /// <summary>Places a ribbon above the hero, because a price board may hang below him: between the quest card and
    /// the counters, or under them on upright screens and on tablets.</summary>
    /// <param name="onUprightScreens">Distance from the upper edge of an upright screen to the ribbon's middle.</param>
    internal static ScreenPlace AboveTheHero(float onUprightScreens = 410)
    {
        var middle = Anchor.Top.By(0.5f, 0.5f);
        return new()
        {
            portrait = new(middle, 0, -onUprightScreens),
            tablet = new(middle, -80, -258),
            wide = new(middle, 186, -110),
        };
    }

    /// <summary>Composes an end of the ribbon, which hangs out behind it on the left (−1) or on the right
    /// (1).</summary>
    static SceneObject End(int side)
    {
        var tail = Ui.Object("End", Anchor.Centre, end, new Vector2(side * (Width + end.X) / 2 - side * 34, -26),
            new Image { sprite = Sprite.Pictogram("ribbon end"), colour = Colour.Hex("#B03A3C") });
        tail.transform.LocalEulerAngles = new Vector3(0, 0, side > 0 ? 180 : 0);
        return tail;
    }
}
