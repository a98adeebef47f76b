using Dunefall.Engine.Animation;
using Dunefall.Engine.Drawing;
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
}
