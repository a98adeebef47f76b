using System.Numerics;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Content.People;

/// The line on the ground that leads the hero to where the story wants him, and the answer to "where do I get this?".
static class HeroGuide
{
    const float Height = 0.12f;

    /// Soft dashes.
    static readonly Gradient dashes = new([(0, Colour.Hex("#35C9B6"))], [(0, 0), (0.12f, 0), (0.3f, 0.95f), (0.75f, 0.95f), (0.9f, 0), (1, 0)]);

    public static void AddTo(SceneObject hero)
    {
        var line = new LineView { Enabled = false, width = 0.24f, colours = dashes };
        hero.Add(new Player_FindResources { pickaxe = Tool.Pickaxe });
        hero.Add(new UP_FindRequired());
        hero.Add(new SceneObject("Guide", at: new Vector3(0, Height, 0))
        {
            new NavmeshArrow { Enabled = false, lineRenderer = line, animateSpeed = 2.2f, pattern = 1.1f },
            line,
        });
    }
}
