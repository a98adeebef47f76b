/*
 * Tests that ObjectCulling switches groups off when their bounds leave the camera's view and on
 * again when they return. The constructor sets up one camera at the origin for all roles, and Turn
 * points it and waits for the culling to catch up. One test covers groups that deactivate their
 * object, the other a CullActionGroup, which only raises events.
 */
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Spare.Core.Culling;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Core;

public sealed class CullingTests : OnStage
{
    readonly Camera camera = new() { far = 50 };

    /// <summary>The camera stands in the middle of the scene and looks north.</summary>
    public CullingTests()
    {
        // Disabled so that it cannot move the camera away from where the tests put it.
        var follower = new TransformFollower { Enabled = false };
        stage.Add(new SceneObject("Cameras")
        {
            new CameraHandler
            {
                mainCamera = camera, uiCamera = camera, worldUICamera = camera, mainCameraFollower = follower
            },
            camera,
            follower,
        });
        stage.Add(new ObjectCulling());
    }

    void Turn(float yaw)
    {
        camera.transform.EulerAngles = new Vector3(0, yaw, 0);
        // Culling does not answer a turn at once, so a little game time has to pass before the
        // state is read.
        stage.Run(0.2);
    }

    [Fact]
    public void Scenery_is_switched_off_while_it_is_out_of_view()
    {
        // The bounds are relative to the object: with the well at z 5 their centre is at 10, and
        // after the move to -15 it is at -10, behind the camera.
        var box = new Bounds(new Vector3(0, 0, 5), Vector3.One);
        var house = stage.Add(new SceneObject("House", at: new Vector3(0, 0, 10))
        {
            new RendererCullGroup(),
            new SceneObject("Wall") { new MeshView { model = "boulder_1" } },
        });
        var well = stage.Add(new SceneObject("Well", at: new Vector3(0, 0, 5)) { new CullGroup { bounds = box } });
        Turn(0);
        Assert.True(house.IsActive && well.IsActive);
        Turn(180);
        Assert.False(house.IsActive || well.IsActive);
        // Culling rests while game time stands still, so both stay off though the camera faces
        // them again.
        GameTime.timeScale = 0;
        stage.Frames(2);
        Turn(0);
        Assert.False(house.IsActive || well.IsActive);
        GameTime.timeScale = 1;
        Turn(0);
        Assert.True(house.IsActive && well.IsActive);
        well.transform.Position = new Vector3(0, 0, -15);
        stage.Run(0.2);
        Assert.False(well.IsActive);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void An_object_with_a_culling_event_stays_active_out_of_view()
    {
        var told = new List<string>();
        var group = new CullActionGroup { bounds = new Bounds(new Vector3(0, 0, 5), Vector3.One) };
        group.OnCullEditorEvent += state => told.Add($"event {state}");
        group.OnCullInverseEditorEvent += state => told.Add($"inverse {state}");
        group.OnCull += state => told.Add($"cull {state}");
        var mill = stage.Add(group).sceneObject;
        stage.Run(0.5);
        // A group that starts in view raises no event; only a change does.
        Assert.Empty(told);
        // Turning the mill swings its bounds from z 5 to -5, behind the camera, which stays as it
        // is. True then means culled, and the inverse event gets the opposite value.
        mill.transform.EulerAngles = new Vector3(0, 180, 0);
        stage.Run(0.5);
        Assert.Equal(["event True", "inverse False", "cull True"], told);
        told.Clear();
        mill.transform.EulerAngles = Vector3.Zero;
        stage.Run(0.5);
        Assert.Equal(["event False", "inverse True", "cull False"], told);
        Assert.True(mill.IsActive);
    }
}
