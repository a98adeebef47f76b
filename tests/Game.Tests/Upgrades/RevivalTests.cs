using Dunefall.Engine.Drawing;
using Dunefall.Game.Upgrades.Tree;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class RevivalTests : OnStage
{
    readonly GreenRing ring = new() { innerRadius = 5 };
    readonly Revival revival = new();
    readonly MeshView near;
    readonly MeshView far;
    readonly MeshView shards;

    public RevivalTests()
    {
        (near, far, shards) = (Dead("tuft_1", x: 3), Dead("tuft_1", x: 8), Dead("shards_1", x: 9));
        revival.Add(near, "grass_1");
        revival.Add(far, "grass_1");
        revival.Add(shards, null);
        stage.Add(ring);
        stage.Add(revival);
    }

    [Fact]
    public void Dead_plants_on_green_land_are_alive_from_the_start()
    {
        stage.Frames();
        Assert.Equal(("grass_1", new Vector3(1, 2, 1)), (near.model, near.transform.LocalScale));
        Assert.Equal("tuft_1", far.model);
        Assert.True(shards.sceneObject.IsActive);
    }

    [Fact]
    public void Dead_plants_revive_when_the_green_reaches_them()
    {
        stage.Run(1);
        ring.innerRadius = 10;
        stage.Run(0.3);
        Assert.Equal("grass_1", far.model);
        Assert.NotEqual(new Vector3(1, 2, 1), far.transform.LocalScale);
        stage.Run(2);
        Assert.Equal(new Vector3(1, 2, 1), far.transform.LocalScale);
        Assert.False(shards.sceneObject.IsActive);
        Assert.False(revival.Enabled);
    }

    [Fact]
    public void A_plant_that_is_hidden_when_the_green_arrives_returns_alive()
    {
        stage.Run(1);
        far.sceneObject.SetActive(false);
        ring.innerRadius = 10;
        stage.Run(1);
        far.sceneObject.SetActive(true);
        stage.Frames();
        Assert.Equal(("grass_1", new Vector3(1, 2, 1)), (far.model, far.transform.LocalScale));
    }

    MeshView Dead(string model, float x)
    {
        var view = new MeshView { model = model };
        stage.Add(new SceneObject(model, at: new Vector3(x, 0, 0)) { view }).transform.LocalScale =
            new Vector3(1, 2, 1);
        return view;
    }
}
