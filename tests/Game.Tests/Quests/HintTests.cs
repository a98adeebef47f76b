using System;
using System.Numerics;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Quests;

public sealed class HintTests : OnStage
{
    [Fact]
    public void The_arrow_hangs_over_one_thing_at_a_time()
    {
        var things = new ObjectDictionaryAsset { dictionary = { ["tutorial_arrow_3D"] = new Template("Arrow", static () => new SceneObject()) } };
        Resources.Register("Core Configurations/Root Database", () => new Database { data = [things] });
        SceneObject rock = new("Rock", at: new Vector3(3, 0, 0)), tree = new("Tree", at: new Vector3(9, 0, 0));
        ArrowStaticService.ShowTutorArrow(rock.transform, 2);
        ArrowStaticService.ShowTutorArrow(tree.transform, 2);
        var arrow = SceneManager.Active.FindObject("Arrow(Clone)")!;
        Assert.Equal(new Vector3(3, 2, 0), arrow.transform.Position);
        ArrowStaticService.DisableArrow();
        Assert.False(arrow.IsActive);
        ArrowStaticService.ShowTutorArrow(tree.transform, 1);
        Assert.Equal((new Vector3(9, 1, 0), true), (arrow.transform.Position, arrow.IsActive));
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(2, false)]
    public void A_line_leads_to_what_stands_near_walkable_ground(float beside, bool leads)
    {
        stage.Add(new SceneObject("Floor", layer: Layers.Floor) { new BoxCollider { size = new Vector3(10, 1, 10), center = new Vector3(0, -0.5f, 0) } });
        stage.Add(new SceneObject("Surface") { new NavigationSurface { size = new Vector3(10, 4, 10) } });
        var line = new LineView { Enabled = false };
        var arrow = new NavmeshArrow { Enabled = false, lineRenderer = line };
        stage.Add(new SceneObject("Hero", at: new Vector3(-4, 0.1f, 0)) { arrow, line });
        arrow.Enabled = true;
        arrow.SetTarget(new Vector3(5 + beside, 0, 0));
        stage.Run(0.1);
        Assert.Equal(leads, line.points.Count > 0);
        if (leads)
            Assert.Equal((-4, 5, 0.1f), (MathF.Round(line.points[0].X), MathF.Round(line.points[^1].X), MathF.Round(line.points[^1].Y, 1)));
        arrow.Enabled = false;
        Assert.False(line.Enabled);
    }

    [Fact]
    public void Who_dug_into_a_dune_that_closes_the_way_is_led_back_through_it()
    {
        stage.Add(new SceneObject("Floor", layer: Layers.Floor) { new BoxCollider { size = new Vector3(20, 1, 6), center = new Vector3(0, -0.5f, 0) } });
        stage.Add(new SceneObject("Surface") { new NavigationSurface { size = new Vector3(20, 4, 6) } });
        stage.Add(new SceneObject("Dune") { new NavigationObstacle { area = GroundKinds.Sand, size = new Vector3(6, 3, 6) } });
        var line = new LineView { Enabled = false };
        var arrow = new NavmeshArrow { Enabled = false, lineRenderer = line };
        stage.Add(new SceneObject("Hero", at: new Vector3(2, 0.1f, 0)) { arrow, line });
        arrow.Enabled = true;
        arrow.SetTarget(new Vector3(-8, 0, 0), GroundKinds.AllButSand);
        stage.Run(0.1);
        Assert.Equal((2, -8), (MathF.Round(line.points[0].X), MathF.Round(line.points[^1].X)));
    }
}
