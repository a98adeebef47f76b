using Dunefall.Content.Journeys;
using Dunefall.Engine.Interface;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// <summary>Composes the bar at the top of the map that shows how much energy is left for journeys.</summary>
static class JourneyEnergyBar
{
    const int Points = 5;
    const float PointDistance = 52;
    const float Height = 76;
    const float TimerHeight = 46;
    const float Top = 36;
    const float TopOnUprightScreens = 150;
    static readonly Vector2 size = new(44, 46);

    /// <summary>How far the bar and the clock below it reach down from the upper edge of the screen, in canvas
    /// units.</summary>
    public static float Reach => (Canvas.IsPortrait ? TopOnUprightScreens : Top) + Height + TimerHeight;

    public static SceneObject Compose()
    {
        var count = new Label { size = 46, minSize = 30 };
        var time = new Label { size = 34, minSize = 24 };
        var timer =
            Ui.Object("Timer", Anchor.Bottom.By(0.5f, 1), new Vector2(190, TimerHeight), new Vector2(0, 2), Shapes.Fill(
            "Back",
            Palette.Plum.WithAlpha(0.86f),
            20),
            Shapes.Picture("Clock", Sprite.Pictogram("clock"), Anchor.Left, 32, new Vector2(34, 0)),
            Ui.Object("Left", Anchor.Fill, new Vector2(-64, 0), new Vector2(20, 0), time));
        var row = Ui.Object("Points", Anchor.Left, new Vector2(Points * PointDistance, size.Y), new Vector2(80, 0));
        var points = new Transform[Points];
        for (int i = 0; i < Points; i++)
            row.Add(Point(i * PointDistance, out points[i]));
        var bar = Ui.Object("Energy", Anchor.Top, new Vector2(460, Height), default,
            new ExpeditionEnergyBar { energy = Destinations.Energy, timerPanel = timer, points = points, energyText = count, restoreTimeText = time },
            new ScreenPlace { portrait = new(Anchor.Top, 0, -TopOnUprightScreens), wide = new(Anchor.Top, 0, -Top) },
            timer, Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.92f), 76),
            row, Shapes.Text(count, Anchor.Right, 110, new Vector2(-62, 0)),
            Shapes.Picture("Bolt", Sprite.Pictogram("bolt"), Anchor.Left, 124, new Vector2(14, 0)));
        bar.SetActive(false);
        return bar;
    }

    static SceneObject Point(float x, out Transform full)
    {
        const float radius = 12;
        const float lip = 6;
        var here = Ui.Object("Full", Anchor.Centre, size, default,
            Shapes.Fill("Lip", Palette.GoldLip, radius),
            Ui.Object("Face", Anchor.Fill, new Vector2(0, -lip), new Vector2(0, lip / 2),
                new Image { sprite = Sprite.Rounded(radius), colour = Palette.Gold }));
        full = here.transform;
        return Ui.Object("Point", Anchor.Left, size, new Vector2(x, 0),
            Shapes.Fill("Empty", Colour.White.WithAlpha(0.16f), radius), here);
    }
}
