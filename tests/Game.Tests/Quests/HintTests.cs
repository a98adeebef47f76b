using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class HintTests : OnStage
{
    [Fact]
    public void The_hint_arrow_marks_only_one_thing_at_a_time()
    {
        var things = new ObjectDictionaryAsset
        {
            dictionary = { ["tutorial_arrow_3D"] = new Template("Arrow", static () => new SceneObject()) }
        };
        Resources.Register("Core Configurations/Root Database", () => new Database { data = [things] });
        SceneObject rock = new("Rock", at: new Vector3(3, 0, 0));
        SceneObject tree = new("Tree", at: new Vector3(9, 0, 0));
        ArrowStaticService.ShowTutorArrow(rock.transform, 2);
        ArrowStaticService.ShowTutorArrow(tree.transform, 2);
        var arrow = SceneManager.Active.FindObject("Arrow(Clone)")!;
        Assert.Equal(new Vector3(3, 2, 0), arrow.transform.Position);
        ArrowStaticService.DisableArrow();
        Assert.False(arrow.IsActive);
        ArrowStaticService.ShowTutorArrow(tree.transform, 1);
        Assert.Equal((new Vector3(9, 1, 0), true), (arrow.transform.Position, arrow.IsActive));
    }

    readonly LineView line = new() { Enabled = false };
    readonly NavmeshArrow arrow;

    public HintTests() => arrow = new NavmeshArrow { Enabled = false, lineRenderer = line };

    /// <summary>Puts the hero on a floor of 20 by 6 metres and draws the line to a goal.</summary>
    void Lead(Vector3 hero, Vector3 to)
    {
        stage.Add(new SceneObject("Floor", layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(20, 1, 6), center = new Vector3(0, -0.5f, 0) }
        });
        stage.Add(new SceneObject("Surface") { new NavigationSurface { size = new Vector3(20, 4, 6) } });
        stage.Add(new SceneObject("Hero", at: hero with { Y = 0.1f }) { arrow, line });
        arrow.Enabled = true;
        arrow.SetTarget(to);
        stage.Run(0.1);
    }

    [Theory]
    [InlineData(0.5f), InlineData(4)]
    public void The_line_ends_at_the_nearest_reachable_point_and_disappears_when_its_goal_changes(float beside)
    {
        Lead(new Vector3(-4, 0, 0), to: new Vector3(10 + beside, 0, 0));
        Assert.Equal((-4, 10, 0.1f),
            (MathF.Round(line.points[0].X), MathF.Round(line.points[^1].X), MathF.Round(line.points[^1].Y, 1)));
        arrow.SetTarget(new Vector3(-10, 0, 0));
        Assert.Empty(line.points);
        stage.Run(0.1);
        Assert.Equal(-10, MathF.Round(line.points[^1].X));
        arrow.Enabled = false;
        Assert.False(line.Enabled);
    }

    /// <summary>The line only searches a new path when something has changed, so every such change must be
    /// noticed.</summary>
    [Fact]
    public void The_line_adapts_to_the_hero_and_to_every_change_of_the_ground()
    {
        Lead(new Vector3(-4, 0, 0), to: new Vector3(8, 0, 0));
        Assert.Equal(0, Widest(), 0.2f);
        var rock = new NavigationObstacle { size = new Vector3(1, 2, 3) };
        stage.Add(new SceneObject("Rock", at: new Vector3(2, 0, 0)) { rock });
        stage.Run(0.3);
        Assert.InRange(Widest(), 1.5f, 3);
        rock.Enabled = false;
        stage.Run(0.3);
        Assert.Equal(0, Widest(), 0.2f);
        arrow.transform.Position += new Vector3(0, 0, 1);
        stage.Run(0.3);
        Assert.Equal(1, line.points[0].Z, 0.2f);

        float Widest() => line.points.Max(static point => MathF.Abs(point.Z));
    }

    /// <summary>The dune has a dug lane in its northern part.</summary>
    [Fact]
    public void The_line_crosses_a_dune_only_where_its_sand_has_been_dug_away()
    {
        var dune = new NavigationObstacle
        {
            areaAt = static place => place.Z > 1 ? GroundKinds.Dug : GroundKinds.Sand, size = new Vector3(6, 3, 6)
        };
        stage.Add(new SceneObject("Dune") { dune });
        Lead(new Vector3(6, 0, -2), to: new Vector3(-8, 0, -2));
        Assert.Equal((6, -8), (MathF.Round(line.points[0].X), MathF.Round(line.points[^1].X)));
        Assert.All(line.points,
            static point => Assert.True(
                MathF.Abs(point.X) > 3 || point.Z > 0.9f, $"the line leads through the sand at {point}"));
    }
}
