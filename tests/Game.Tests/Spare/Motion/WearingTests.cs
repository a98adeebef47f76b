using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Game.Spare.Motion.Wearing;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class WearingTests : OnStage
{
    [Fact]
    public void All_meshes_below_an_object_are_combined_into_one()
    {
        var pile = new MeshView();
        var combiner = new ChildMeshCombiner();
        stage.Add(new SceneObject("Pile", at: new Vector3(5, 0, 0), yaw: 90)
        {
            pile, combiner,
            new SceneObject("One", at: new Vector3(0, 0, 3)) { new MeshView { model = "crates" } },
            new SceneObject("Other", scale: 2, active: false) { new MeshView { model = "crates" } },
        });
        combiner.CombineChilds();
        var crates = Model.Find("crates").Mesh;
        var both = Model.Find(pile.model).Mesh;
        Assert.Equal(crates.positions.Length * 2, both.positions.Length);
        Assert.Equal(MathF.Max(crates.Bounds.Max.Z + 3, crates.Bounds.Max.Z * 2), both.Bounds.Max.Z, 1e-3f);
        Assert.Equal(crates.Bounds.Max.Y * 2, both.Bounds.Max.Y, 1e-3f);
    }

    [Fact]
    public void Objects_of_the_same_name_keep_their_own_combined_meshes()
    {
        MeshView small = Pile(1);
        MeshView large = Pile(2);
        Assert.Equal(small.Bounds.Size.Y * 2, large.Bounds.Size.Y, 1e-3f);
    }

    MeshView Pile(float scale)
    {
        var pile = new MeshView();
        stage.Add(new SceneObject("Pile")
        {
            pile,
            new SceneObject("Crates", scale: scale) { new MeshView { model = "crates" } },
            new ChildMeshCombiner { combineAtCreation = true },
        });
        return pile;
    }
}
