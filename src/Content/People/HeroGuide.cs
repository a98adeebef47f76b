using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Quests.Hints;

namespace Dunefall.Content.People;

/// The line on the ground that leads the hero to where the story wants him.
static class HeroGuide
{
    const float Height = 0.12f;

    /// A bright spot runs along a faint line.
    static readonly Gradient flow = new([(0, Colour.Hex("#FFF0BC"))], [(0, 0.3f), (0.6f, 0.3f), (0.9f, 1), (1, 0.3f)]);

    public static void AddTo(SceneObject hero)
    {
        var line = new LineView { Enabled = false, width = 0.22f, colours = flow };
        hero.Add(new SceneObject("Guide", at: new Vector3(0, Height, 0)) { new NavmeshArrow { Enabled = false, lineRenderer = line, animateSpeed = 7 }, line });
    }
}
