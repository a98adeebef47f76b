using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Remote.Tables;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class ToolboxTests : OnStage
{
    [Theory]
    [InlineData("{\"a\": 2}", false, 2, 0)]
    [InlineData("{\"a\": 2}", true, 1, 0)]
    [InlineData("{\"a\": ", false, 1, 1)]
    [InlineData("", false, 1, 1)]
    [InlineData(null, false, 1, 1)]
    public void Remote_settings_are_used_if_they_can_be_read(string? remote, bool local, int expected, int warnings)
    {
        Assert.Equal(expected, (int)RemoteExtension.LoadNode("{\"a\": 1}", remote, local)!["a"]!);
        Assert.Equal(warnings, stage.Problems.Count);
    }

    [Fact]
    public void Duplicate_keys_are_logged_and_the_first_value_stays()
    {
        var table = new Dictionary<string, int>();
        RemoteExtension.AddOrIgnore(table, "a", 1);
        RemoteExtension.AddOrIgnore(table, "a", 2);
        Assert.Equal(("There is a second a, which is ignored", 1), (Assert.Single(stage.Problems), table["a"]));
        var things = new[] { "a", "b", "a" }.Select(name => stage.Add(new SceneObject(name)).transform).ToArray();
        Assert.False(RemoteExtension.HasDuplicates(things[..2], static one => one.sceneObject.name));
        Assert.Single(stage.Problems);
        Assert.True(RemoteExtension.HasDuplicates(things, static one => one.sceneObject.name));
        Assert.Equal(3, stage.Problems.Count);
    }

    [Fact]
    public void The_outline_of_a_square_consists_of_its_four_sides()
    {
        var edges = MeshEdgeUtility.GetEdges([0, 1, 2, 2, 1, 3]);
        Assert.Equal(new MeshEdgeUtility.Edge(2, 1, 3), edges[3]);
        var border = MeshEdgeUtility.SortEdges(MeshEdgeUtility.FindBoundary(edges));
        Assert.Equal("01 13 32 20", string.Join(' ', border.Select(static edge => $"{edge.v1}{edge.v2}")));
        Assert.Equal(6, edges.Count);
    }

    [Fact]
    public void A_ring_is_drawn_again_when_its_radius_changes()
    {
        var line = new LineView();
        var circle = new Circle { lineRenderer = line };
        stage.Add(new SceneObject("Ring", at: new Vector3(5, 0, 0)) { line, circle });
        circle.radius = 2;
        Assert.Equal(65, line.points.Count);
        Assert.Equal(0, Vector3.Distance(new Vector3(7, 0, 0), line.points[16]), 0.0001f);
        Assert.Equal(0, Vector3.Distance(new Vector3(5, -2, 0), line.points[32]), 0.0001f);
    }

    [Fact]
    public void No_name_is_given_twice()
    {
        var names =
            stage.Add(new NamesDatabase { maleNamesAsset = "Anton\nBert", femaleNamesAsset = "Maximiliana\nEdda\n" });
        names.RemoveOversize();
        Assert.Equal(["Edda", "", "Anton", "Bert"], names.GetAllNames());
        Assert.Equal(["Anton", "Bert"], new[] { names.GetMaleName(), names.GetMaleName() }.Order());
        Assert.Equal(["Edda", ""], names.GetAllNames());
    }

    [Fact]
    public void A_figure_with_jointed_limbs_falls_and_holds_together()
    {
        static SceneObject Limb(string name, Vector3 at) =>
            new(name, at) { new CapsuleCollider { radius = 0.1f, height = 0.6f, center = new Vector3(0, 0.3f, 0) } };
        SceneObject Figure(float x)
        {
            var hip = Limb("Hip", new Vector3(x, 1, 0));
            var chest = Limb("Chest", new Vector3(0, 0.5f, 0));
            chest.Add(Limb("Head", new Vector3(0, 0.5f, 0)));
            hip.Add(chest);
            return stage.Add(hip);
        }
        stage.Add(
            new SceneObject("Floor", at: new Vector3(0, -1, 0)) { new BoxCollider { size = new Vector3(20, 2, 20) } });
        SceneObject first = Figure(0);
        SceneObject second = Figure(5);
        Transform[] bones = [.. first.GetAllInChildren<Transform>()];
        Assert.Equal(3, RagdollWizardStatic.CreateRagdoll(bones, bones[0]).Count);
        RagdollWizardStatic.RemoveRagdoll(second.transform, includeColliders: true);
        stage.Frames();
        RagdollWizardStatic.CopyRagdoll(first.transform, second.transform);
        foreach (var hip in new[] { first, second })
            hip.Get<Rigidbody>()!.AddImpulse(new Vector3(0.5f, 0, 0.3f));
        stage.Run(4);
        foreach (var hip in new[] { first, second })
        {
            var parts = hip.GetAllInChildren<Transform>();
            Assert.InRange(parts[2].Position.Y, -0.1f, 0.7f);
            for (int i = 1; i < 3; i++)
                Assert.Equal(0.5f, Vector3.Distance(parts[i].Position, parts[i - 1].Position), 0.05f);
        }
        RagdollWizardStatic.RemoveRagdoll(first.transform, includeColliders: false, ["Head"]);
        stage.Frames();
        Assert.Equal((1, 3), (first.GetAllInChildren<Rigidbody>().Count, first.GetAllInChildren<Collider>().Count));
    }
}
