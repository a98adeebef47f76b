using Dunefall.Content.Interface;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Intro;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Content.People;

/// <summary>Guides the player: a line on the ground leads to the next goal of the story, missing things can be searched
/// for, and a hand shows that the hero starts to work as soon as the player lets go of the screen.</summary>
static class HeroGuide
{
    /// <summary>Height of the line above the ground. Floors of buildings are lower, so none hides it.</summary>
    const float LineHeightMetres = 0.24f;

    /// <summary>Colours of the line: soft dashes whose pale ends can also be seen on teal tiles.</summary>
    static readonly Gradient dashes = new(
        [(0.3f, Colour.Hex("#FFF7E6")), (0.42f, Colour.Hex("#1FB5A6")), (0.64f, Colour.Hex("#1FB5A6")),
            (0.76f, Colour.Hex("#FFF7E6"))],
        [(0, 0), (0.12f, 0), (0.24f, 0.95f), (0.8f, 0.95f), (0.9f, 0), (1, 0)]);

    public static void AddTo(SceneObject hero)
    {
        var line = new LineView { Enabled = false, width = 0.24f, colours = dashes, shinesThrough = true };
        hero.Add(new Player_FindResources { pickaxe = Tool.Pickaxe });
        hero.Add(new UP_FindRequired());
        hero.Add(new WorkingLesson { hand = Lessons.LettingGo, words = Lessons.LetGo });
        var arrow = new NavmeshArrow { Enabled = false, lineRenderer = line, animateSpeed = 2.2f, pattern = 1.1f };
        hero.Add(new SceneObject("Guide", at: new Vector3(0, LineHeightMetres, 0))
        {
            new Guide { line = arrow }, arrow, line,
        });
    }
}
