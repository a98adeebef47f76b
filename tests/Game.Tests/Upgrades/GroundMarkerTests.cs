using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface;
using Dunefall.Game.Upgrades.Buildings;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class GroundMarkerTests : OnStage
{
    [Fact]
    public void Corner_marks_appear_near_the_hero_until_they_are_switched_off()
    {
        var hero = stage.Add(new SceneObject("Hero", at: new Vector3(30, 0, 0)));
        hero.Add(new AnimatedEdges_Interact { layerMask = LayerMask.Of(Layers.ZoneMarker), target = hero.transform });
        AnimatedEdges usual = Marker();
        AnimatedEdges always = Marker(allTimeShow: true);
        float[] SizesAt(float x)
        {
            hero.transform.Position = new Vector3(x, 0, 0);
            stage.Run(0.8);
            return [usual.transform.LocalScale.X, always.transform.LocalScale.X];
        }

        Assert.Equal([0, 1], SizesAt(30));
        Assert.Equal([1, 1], SizesAt(5));
        Assert.Equal([0, 1], SizesAt(12));
        Assert.Equal([1, 1], SizesAt(5));
        // The hero jumps far away, so the marks are no longer found, but they must still be hidden.
        Assert.Equal([0, 1], SizesAt(300));
        Assert.Equal([1, 1], SizesAt(5));
        // The same, but other marks are found there.
        Marker().transform.Position = new Vector3(500, 0, 0);
        Marker().transform.Position = new Vector3(501, 0, 0);
        Assert.Equal([0, 1], SizesAt(500));
        usual.Hide(setDisable: true);
        always.Hide(setDisable: true);
        Assert.Equal([0, 1], SizesAt(0));
        usual.sceneObject.Destroy();
        SizesAt(5);
        Assert.Empty(stage.Problems);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Corner_marks_are_hidden_during_a_scene_and_a_camera_flight(bool isScene)
    {
        var follower = new TransformFollower();
        var eye = new Camera();
        stage.Add(new SceneObject("Eye")
        {
            eye, follower,
            new CameraHandler { mainCamera = eye, mainCameraFollower = follower, uiCamera = eye, worldUICamera = eye },
        });
        var hero = stage.Add(new SceneObject("Hero"));
        hero.Add(new AnimatedEdges_Interact { layerMask = LayerMask.Of(Layers.ZoneMarker), target = hero.transform });
        var mark = Marker().transform;
        stage.Run(0.8);
        Assert.Equal(1, mark.LocalScale.X);
        bool isOn = true;
        if (isScene)
            Spotlight.Join(new Act(Rank.Scene) { begin = static () => { }, isOn = () => isOn });
        else
            follower.Enabled = false;
        stage.Run(0.8);
        Assert.Equal(0, mark.LocalScale.X);
        isOn = false;
        follower.Enabled = true;
        stage.Run(0.8);
        Assert.Equal(1, mark.LocalScale.X);
    }

    AnimatedEdges Marker(bool allTimeShow = false)
    {
        Decal a = new();
        Decal b = new();
        Decal c = new();
        Decal d = new();
        var graphic = new SceneObject("Graphic")
        {
            new SceneObject { a }, new SceneObject { b }, new SceneObject { c }, new SceneObject { d }
        };
        var edges = new AnimatedEdges
        {
            allTimeShow = allTimeShow, graphic = graphic.transform, rightUp = a, rightDown = b, leftDown = c, leftUp = d
        };
        stage.Add(new SceneObject("Marker", layer: Layers.ZoneMarker)
        {
            edges, new SphereCollider { radius = 1, isTrigger = true }, graphic
        });
        return edges;
    }
}
