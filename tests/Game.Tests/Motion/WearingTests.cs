using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Models;
using Dunefall.Game.Motion.Wearing;
using Xunit;

namespace Dunefall.Game.Tests.Motion;

public sealed class WearingTests : OnStage
{
    [Fact]
    public void Clothes_move_with_the_character_who_wears_them()
    {
        var body = new PeopleView();
        stage.Add(new SceneObject("Hero", at: new Vector3(2, 0, 5), yaw: 90)
        {
            new Animator { controller = new AnimatorController("people_clips") }, body
        });
        var clothes = new PeopleView { model = "villager_mira" };
        stage.Add(new SceneObject("Robe", scale: 0.01f)
        {
            clothes, new Equipmentizer { autoEquip = true, autoTarget = body }
        });
        Assert.Null(clothes.Pose);
        stage.Frames();
        Assert.Same(body.Pose, clothes.Pose);
        Assert.Equal(body.Bounds, clothes.Bounds);
        clothes.Enabled = false;
        clothes.Enabled = true;
        Assert.Same(body.Pose, clothes.Pose);
    }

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
}
