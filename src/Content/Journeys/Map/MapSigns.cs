using Dunefall.Content.Interface;
using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Map;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Sounds;

namespace Dunefall.Content.Journeys.Map;

/// <summary>What lies over the view of the map: signs at the edge of the screen that point to places out of view, and
/// clouds where the map ends.</summary>
static class MapSigns
{
    /// <summary>Pixels that energy, coins and gems take at the upper edge of a wide screen.</summary>
    const float WideBarPixels = 160;

    /// <summary>Pixels that energy, coins and gems take at the upper edge of an upright screen, where they lie below
    /// each other.</summary>
    const float UprightBarPixels = 230;
    const float SignRadiusPixels = 50;

    /// <summary>Pixels from the middle of a sign to the end of its tip, which can point in any direction.</summary>
    const float TipPixels = 73;

    public static SceneObject Compose(out UICloudFade clouds)
    {
        var bank = Ui.Object("Clouds", Anchor.FillTop.By(0.5f, 0), new Vector2(400, 420), default);
        for (int i = 0; i < 9; i++)
            bank.Add(Ui.Object(
                "Cloud",
                new Anchor(new Vector2(i / 8f, 0.4f), new Vector2(i / 8f, 0.4f), new Vector2(0.5f)),
                new Vector2(520 + i % 3 * 90),
                new Vector2(0, i % 2 * 60),
                new Image { sprite = Sprite.SoftDisc, colour = Colour.White }));
        clouds = new UICloudFade { cloud = (RectTransform)bank.transform, positionRange = new Vector2(60, -300) };
        var area = Ui.Object("Area", Anchor.Fill, default, default,
            new ScreenPlace { wide = Below(WideBarPixels), portrait = Below(UprightBarPixels) });
        var signs = Ui.Object("Signs", Anchor.Centre, default, default, new CanvasGroup());
        return GameInterface.Screen("Map Signs",
            new UIOffscreenIndicatorScreen
            {
                constraintRect = (RectTransform)area.transform,
                margin = TipPixels, canvasGroup = signs.Get<CanvasGroup>()!,
                indicatorParent = (RectTransform)signs.transform, indicatorTemplate = sign,
            },
            clouds, bank, area, signs);
    }

    static ScreenPlace.Corner Below(float bar) =>
        new(Anchor.Fill, 0, -bar / 2, new Vector2(-2 * TipPixels, -2 * TipPixels - bar));

    static readonly Template sign = new("Sign", static () =>
    {
        var picture = new Image { keepsAspect = true };
        var second = new Image();
        var button = new Button();
        var tip = Ui.Object(
            "Tip",
            Anchor.Centre,
            new Vector2(52),
            new Vector2(0, SignRadiusPixels * 0.72f),
            new Image { sprite = Sprite.Rounded(10), colour = Palette.Coral });
        tip.transform.LocalEulerAngles = new Vector3(0, 0, 45);
        var graphic =
            Ui.Object("Graphic", Anchor.Centre, new Vector2(2 * SignRadiusPixels), default, button, new ClickSound(),
            tip,
            Shapes.Disc("Rim", Anchor.Centre, default, SignRadiusPixels, Palette.Coral),
            Shapes.Disc("Field", Anchor.Centre, default, SignRadiusPixels - 9, Palette.Cream),
            Ui.Object("Picture", Anchor.Centre, new Vector2(82), default, picture),
            Ui.Object("Second", Anchor.Centre, new Vector2(40), default, second));
        return Ui.Object(
            "",
            Anchor.Centre,
            new Vector2(2 * SignRadiusPixels),
            default,
            new UIOffscreenIndicator
            {
                icon = picture, icon2 = second, button = button,
                graphic = graphic, minScale = 0.75f, distanceMultiplier = 0.15f
            },
            graphic);
    });
}
