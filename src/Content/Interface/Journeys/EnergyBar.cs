using System.Numerics;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Content.Interface.Journeys;

/// How many journeys there still are, at the top of the map.
static class EnergyBar
{
    public static SceneObject Compose()
    {
        var (fill, points, time) = (new Image(), new Label { size = 46, minSize = 30 }, new Label { size = 34, minSize = 24 });
        var timer = Ui.Object("Timer", Anchor.Bottom.By(0.5f, 1), new Vector2(190, 46), new Vector2(0, 2), Shapes.Fill("Back", Palette.Plum.WithAlpha(0.86f), 20),
            Shapes.Picture("Clock", Sprite.Pictogram("clock"), Anchor.Left, 32, new Vector2(34, 0)), Ui.Object("Left", Anchor.Fill, new Vector2(-64, 0), new Vector2(20, 0), time));
        var bar = Ui.Object("Energy", Anchor.Top, new Vector2(460, 76), new Vector2(0, -36),
            new ExpeditionEnergyBar { energy = Destinations.Energy, timerPanel = timer, slider = fill, energyText = points, restoreTimeText = time },
            new ScreenPlace { portrait = new(Anchor.Top, 0, -150), wide = new(Anchor.Top, 0, -36) },
            timer, Shapes.Fill("Pill", Palette.Plum.WithAlpha(0.92f), 76),
            ProgressBar.Compose("Points", Anchor.Left, new Vector2(260, 46), new Vector2(62, 0), fill, Palette.Gold, Palette.GoldLip),
            Shapes.Text(points, Anchor.Right, 110, new Vector2(-72, 0)),
            Shapes.Picture("Bolt", Sprite.Pictogram("bolt"), Anchor.Left, 124, new Vector2(14, 0)));
        bar.SetActive(false);
        return bar;
    }
}
